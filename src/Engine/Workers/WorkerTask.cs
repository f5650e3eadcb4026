using System.Collections;

namespace Vorsk.Engine;

public enum WorkerState { Init, Running, Done, Cancelled, Error }

/// <summary>
/// A routine whose steps run on worker threads, one after the other without waiting for frames. It can change sides: after
/// <see cref="ToFrame"/> its steps run on the frame's thread as any routine's, after <see cref="ToWorker"/> on a worker again.
/// Other waits that it yields are honoured from either side.
/// </summary>
public sealed class WorkerTask : IWaitable
{
    public static readonly object ToFrame = new();
    public static readonly object ToWorker = new();

    readonly Stack<IEnumerator> steps = new();
    int state;
    volatile bool cancelled;

    internal WorkerTask(IEnumerator first) => steps.Push(first);

    public WorkerState State => (WorkerState)Volatile.Read(ref state);

    /// <summary>What ended the routine in state <see cref="WorkerState.Error"/>.</summary>
    public Exception? Fault { get; private set; }
    bool IWaitable.Done => State > WorkerState.Running;

    /// <summary>Keeps the task going on the frame's side; stopping it cancels the task.</summary>
    public Routine Routine { get; internal set; } = null!;

    /// <summary>Ends the routine after its present step.</summary>
    public void Cancel()
    {
        cancelled = true;
        Change(WorkerState.Init, WorkerState.Cancelled);
    }

    /// <summary>The routine on the frame's side that keeps this one going.</summary>
    internal IEnumerator Drive()
    {
        bool onWorker = true;
        Change(WorkerState.Init, WorkerState.Running);
        try
        {
            while (State == WorkerState.Running)
            {
                object? wait;
                if (onWorker)
                {
                    var work = Task.Run(StepUntilWait);
                    while (!work.IsCompleted) yield return null;
                    wait = work.Result;
                }
                else wait = Step();
                if (State != WorkerState.Running) yield break;
                if (wait == ToFrame) onWorker = false;
                else if (wait == ToWorker) onWorker = true;
                else yield return wait;
            }
        }
        finally
        {
            // When the host is gone, a step that still runs on a worker is the last one.
            cancelled = true;
            Change(WorkerState.Running, WorkerState.Cancelled);
        }
    }

    object? StepUntilWait()
    {
        object? wait = null;
        while (wait is null && State == WorkerState.Running) wait = Step();
        return wait;
    }

    /// <returns>What the routine waits for; null for nothing in particular.</returns>
    object? Step()
    {
        try
        {
            while (!cancelled)
            {
                var innermost = steps.Peek();
                if (innermost.MoveNext())
                {
                    if (innermost.Current is not IEnumerator nested) return innermost.Current;
                    steps.Push(nested);
                    continue;
                }
                steps.Pop();
                if (steps.Count > 0) continue;
                Change(WorkerState.Running, WorkerState.Done);
                return null;
            }
            Change(WorkerState.Running, WorkerState.Cancelled);
        }
        catch (Exception e)
        {
            Fault = e;
            Change(WorkerState.Running, WorkerState.Error);
            Log.Error($"A worker task failed: {e.Message}", e);
        }
        return null;
    }

    void Change(WorkerState from, WorkerState to) => Interlocked.CompareExchange(ref state, (int)to, (int)from);
}

using System.Collections;

namespace Vorsk.Engine;

/// <summary>
/// A running routine. It goes on once per frame; what a step yields tells when: null for the next frame, a <see cref="Wait"/>,
/// another enumerator to run it inside this routine, or anything <see cref="IWaitable"/> and any task to wait until it is done.
/// A routine that fails, also by waiting for a task that does, ends those that wait for it too, up to an
/// <see cref="IFailureHandler"/>.
/// </summary>
public sealed class Routine : IWaitable
{
    [ThreadStatic]
    static Routine? current;

    readonly Clock clock;
    readonly Stack<IEnumerator> steps = new();
    object? waitsFor;
    double waitBegan;
    int lastFrame;
    bool stepping;

    internal Routine(Component host, IEnumerator first, Clock clock)
    {
        Host = host;
        this.clock = clock;
        steps.Push(first);
        host.RoutineCount++;
    }

    /// <summary>The routine whose step is being run on this thread.</summary>
    public static Routine? Current => current;

    public bool Running { get; private set; } = true;
    bool IWaitable.Done => !Running;

    /// <summary>What ended the routine, if it failed.</summary>
    public Exception? Failure { get; private set; }

    public Component Host { get; }

    /// <summary>Ends the routine; stopping an ended one does nothing.</summary>
    public void Stop()
    {
        if (!Running) return;
        Running = false;
        Host.RoutineCount--;
        if (!stepping) Release();
    }

    internal void Frame()
    {
        if (lastFrame != clock.Frame && waitsFor != Wait.PhysicsStep) Step();
    }

    internal void PhysicsStep()
    {
        if (waitsFor == Wait.PhysicsStep) Step();
    }

    internal void Step()
    {
        var outer = current;
        current = this;
        stepping = true;
        lastFrame = clock.Frame;
        Exception? failure = null;
        bool waits = false;
        while (Running && !waits)
        {
            try
            {
                if (failure is null) waits = !IsDue() || StepInnermost();
                else if (PassOn(failure)) failure = null;
            }
            catch (Exception e) { failure = e; }
        }
        stepping = false;
        current = outer;
        if (Running) return;
        // It was stopped within the step that failed.
        if (failure is not null) Log.Error($"A stopped routine of {Host.GetType().Name} failed: {failure.Message}", failure);
        Release();
    }

    /// <summary>
    /// Ends the innermost routine, which has failed, unless it handles that itself, and leaves the failure to the one that waits
    /// for it.
    /// </summary>
    /// <returns>Whether the failure ends there.</returns>
    bool PassOn(Exception failure)
    {
        if (steps.Peek() is IFailureHandler own && own.Handle(failure)) return true;
        End(steps.Pop());
        if (steps.TryPeek(out var waiting)) return waiting is IFailureHandler handler && handler.Handle(failure);
        Failure = failure;
        Log.Error($"A routine of {Host.GetType().Name} on {Host.Object.Path} failed: {failure.Message}", failure);
        Stop();
        return true;
    }

    /// <returns>Whether the routine has to wait now.</returns>
    bool StepInnermost()
    {
        var innermost = steps.Peek();
        if (innermost.MoveNext())
        {
            waitsFor = innermost.Current;
            if (waitsFor is IEnumerator nested)
            {
                steps.Push(nested);
                return false;
            }
            if (waitsFor is Wait wait) waitBegan = wait.Now(clock);
            return true;
        }
        steps.Pop();
        End(innermost);
        if (steps.Count == 0) Stop();
        return false;
    }

    bool IsDue()
    {
        bool due = waitsFor switch
        {
            Wait wait => wait.IsOver(clock, waitBegan),
            IWaitable other => other.Done,
            Task task => task.IsCompleted,
            _ => true,
        };
        if (!due) return false;
        var awaited = waitsFor as Task;
        waitsFor = null;
        // Throws what the task failed with, so that nobody goes on as if all were well.
        awaited?.GetAwaiter().GetResult();
        return true;
    }

    /// <summary>Runs the finally blocks of steps that didn't reach their end.</summary>
    void Release()
    {
        while (steps.TryPop(out var step)) End(step);
    }

    static void End(IEnumerator step)
    {
        try { (step as IDisposable)?.Dispose(); }
        catch (Exception e) { Log.Error(e); }
    }
}

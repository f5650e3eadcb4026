using System.Collections;

namespace Vorsk.Engine;

/// <summary>
/// A running routine. It goes on once per frame; what a step yields tells when: null for the next frame, a <see cref="Wait"/>,
/// another enumerator to run it inside this routine, or anything <see cref="IWaitable"/> and any task to wait until it is done.
/// </summary>
public sealed class Routine : IWaitable
{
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

    public bool Running { get; private set; } = true;
    bool IWaitable.Done => !Running;

    internal Component Host { get; }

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
        if (lastFrame != clock.Frame && waitsFor != Wait.PhysicsStep && IsDue()) Step();
    }

    internal void PhysicsStep()
    {
        if (waitsFor == Wait.PhysicsStep && IsDue()) Step();
    }

    internal void Step()
    {
        stepping = true;
        lastFrame = clock.Frame;
        try
        {
            while (Running && !StepInnermost()) { }
        }
        catch (Exception e)
        {
            Log.Error($"A routine of {Host.GetType().Name} on {Host.Object.Path} failed: {e.Message}", e);
            Stop();
        }
        stepping = false;
        if (!Running) Release();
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
        (innermost as IDisposable)?.Dispose();
        if (steps.Count == 0) Stop();
        return false;
    }

    bool IsDue() => waitsFor switch
    {
        Wait wait => wait.IsOver(clock, waitBegan),
        IWaitable other => other.Done,
        Task task => task.IsCompleted,
        _ => true,
    };

    /// <summary>Runs the finally blocks of steps that didn't reach their end.</summary>
    void Release()
    {
        while (steps.TryPop(out var step))
        {
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception e) { Log.Error(e); }
        }
    }
}

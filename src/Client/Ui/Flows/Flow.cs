using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// A routine that can be asked whether it runs, paused, killed and joined to others, and whose failure doesn't reach its caller.
/// It runs on a host after <see cref="Start"/>, or inside the routine that yields it.
/// </summary>
public class Flow : IEnumerator, IDisposable, IFailureHandler
{
    IEnumerator? source;
    bool stepping;

    public Flow(IEnumerator? routine) => source = routine;

    /// <summary>For classes that say in <see cref="Main"/> what they do.</summary>
    protected Flow() => source = Main();

    /// <summary>A failure of the routine, after it was logged.</summary>
    public event Action<Exception>? OnException;

    /// <summary>
    /// Whether a failure of the routine ends here. Composite flows turn it off in their members, to hear of it themselves.
    /// </summary>
    public bool ShouldHandleExceptions { get; set; } = true;

    /// <summary>Whether a flow that has handled a failure goes on to what is left of it, or ends.</summary>
    public bool WillContinueOnExceptions { get; set; } = true;

    /// <summary>True from the first step until the flow has ended.</summary>
    public bool IsFlowRunning { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>What a <see cref="SequentialFlow"/> runs after this flow.</summary>
    public Flow? NextFlow { get; private set; }

    public virtual object? Current => IsPaused ? null : source?.Current;

    /// <summary>Motion flows multiply their time by it.</summary>
    protected float FlowSpeed { get; private set; } = 1;

    /// <summary>Runs the flow on a component, with which it ends; the first step is made within this call.</summary>
    public virtual Routine Start(Component host) => host.Run(this);

    /// <summary>Ends the flow at its next step. A routine that it waits for is not ended.</summary>
    public virtual void Kill()
    {
        DropRoutine();
        IsFlowRunning = false;
    }

    public virtual void Pause() => IsPaused = true;

    public virtual void Resume() => IsPaused = false;

    public virtual void SetFlowSpeed(float speed) => FlowSpeed = speed;

    public void SetNext(Flow? flow) => NextFlow = flow;

    public void SetNext(IEnumerator? routine)
    {
        if (routine is not null) NextFlow = new(routine);
    }

    public bool MoveNext()
    {
        IsFlowRunning = true;
        try
        {
            if (Advance()) return true;
        }
        catch (Exception e)
        {
            DropRoutine();
            if (!ShouldHandleExceptions)
            {
                IsFlowRunning = false;
                throw;
            }
            HandleException(e);
            if (WillContinueOnExceptions) return true;
        }
        return IsFlowRunning = false;
    }

    public void Reset() { }

    /// <summary>A routine that this flow waited for has failed, which counts as a failure of its own routine.</summary>
    bool IFailureHandler.Handle(Exception failure)
    {
        DropRoutine();
        if (!ShouldHandleExceptions) return false;
        HandleException(failure);
        if (!WillContinueOnExceptions) Kill();
        return true;
    }

    /// <summary>Whoever stepped the flow does so no more; another may go on with it, so the routine stays.</summary>
    void IDisposable.Dispose() => IsFlowRunning = false;

    protected virtual IEnumerator Main()
    {
        yield return null;
    }

    /// <summary>Makes one step.</summary>
    /// <returns>Whether the flow goes on.</returns>
    protected virtual bool Advance()
    {
        if (source is not { } routine) return false;
        if (IsPaused) return true;
        stepping = true;
        try { return routine.MoveNext(); }
        finally
        {
            stepping = false;
            if (source != routine) End(routine);
        }
    }

    /// <summary>Forgets the routine after its finally blocks have run; the next step ends the flow.</summary>
    internal virtual void DropRoutine()
    {
        var routine = source;
        source = null;
        if (!stepping) End(routine);
    }

    static void End(IEnumerator? routine) => (routine as IDisposable)?.Dispose();

    protected virtual void HandleException(Exception exception)
    {
        Log.Error(exception);
        FireExceptionEvent(exception);
    }

    /// <summary>Tells the listeners of a failure that is in the log already.</summary>
    protected void FireExceptionEvent(Exception exception) => OnException?.Invoke(exception);
}

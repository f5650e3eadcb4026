using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Runs flows one after the other. Those that end in their first step cost no frame, and one that fails is left out.
/// </summary>
public sealed class SequentialFlow() : Flow(null)
{
    Flow? tailFlow;

    public Flow? CurrentFlow { get; private set; }

    public override object? Current => CurrentFlow?.Current;

    public void Add(Flow? flow)
    {
        if (flow is null) return;
        flow.ShouldHandleExceptions = false;
        if (CurrentFlow is null) CurrentFlow = flow;
        else tailFlow!.SetNext(flow);
        tailFlow = flow;
    }

    public void Add(IEnumerator? routine) => Add(Wrap(routine));

    /// <summary>Has a flow run next: right after the present one if that has begun, otherwise before it.</summary>
    public void AddToHead(Flow? flow)
    {
        if (flow is null) return;
        if (CurrentFlow is not { } present)
        {
            Add(flow);
            return;
        }
        flow.ShouldHandleExceptions = false;
        if (present.IsFlowRunning)
        {
            flow.SetNext(present.NextFlow);
            present.SetNext(flow);
            if (tailFlow == present) tailFlow = flow;
        }
        else
        {
            flow.SetNext(present);
            CurrentFlow = flow;
        }
    }

    public void AddToHead(IEnumerator? routine) => AddToHead(Wrap(routine));

    /// <summary>Changes the speed of the present flow only.</summary>
    public override void SetFlowSpeed(float speed) => CurrentFlow?.SetFlowSpeed(speed);

    public override void Pause()
    {
        if (IsPaused) return;
        base.Pause();
        CurrentFlow?.Pause();
    }

    public override void Resume()
    {
        if (!IsPaused) return;
        base.Resume();
        CurrentFlow?.Resume();
    }

    public override void Kill()
    {
        base.Kill();
        CurrentFlow?.Kill();
        CurrentFlow = null;
    }

    protected override bool Advance()
    {
        while (CurrentFlow is { } member)
        {
            if (member.MoveNext()) return true;
            if (member.NextFlow is not { } next) break;
            CurrentFlow = next;
        }
        return false;
    }

    internal override void DropRoutine() => CurrentFlow?.DropRoutine();

    static Flow? Wrap(IEnumerator? routine) => routine is null ? null : new(routine);
}

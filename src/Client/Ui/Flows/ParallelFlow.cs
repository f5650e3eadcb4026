using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Runs flows side by side until the last one has ended. Usually each is a routine of its own; in lock step, all make exactly one
/// step per frame, whatever they yield.
/// </summary>
public sealed class ParallelFlow : Flow
{
    readonly List<Flow> childFlows = [];
    readonly bool sameYieldReturn;
    readonly Component? mono;
    bool started;

    /// <param name="host">Runs the flows; if there is none, what runs the group does.</param>
    public ParallelFlow(Component? host = null) : base(null) => mono = host;

    /// <param name="sameYieldReturn">Whether the flows go in lock step.</param>
    public ParallelFlow(bool sameYieldReturn) : base(null) => this.sameYieldReturn = sameYieldReturn;

    public int Count => childFlows.Count;

    /// <summary>The group waits by itself for its flows, one frame after the other.</summary>
    public override object? Current => null;

    public void Add(Flow? flow)
    {
        if (flow is null) return;
        flow.ShouldHandleExceptions = false;
        childFlows.Add(flow);
    }

    public void Add(IEnumerator? routine)
    {
        if (routine is not null) Add(new Flow(routine));
    }

    public override Routine Start(Component host)
    {
        if (!sameYieldReturn) StartMembers(host);
        return base.Start(host);
    }

    public override void SetFlowSpeed(float speed)
    {
        foreach (var member in childFlows) member.SetFlowSpeed(speed);
    }

    public override void Pause()
    {
        if (IsPaused) return;
        base.Pause();
        foreach (var member in childFlows) member.Pause();
    }

    public override void Resume()
    {
        if (!IsPaused) return;
        base.Resume();
        foreach (var member in childFlows) member.Resume();
    }

    public override void Kill()
    {
        base.Kill();
        foreach (var member in childFlows) member.Kill();
        childFlows.Clear();
    }

    protected override bool Advance()
    {
        if (childFlows.Count == 0) return false;
        if (sameYieldReturn) return StepMembers();
        if (started) return childFlows.Exists(static member => member.IsFlowRunning);
        StartMembers(mono ?? Routine.Current?.Host ?? throw new InvalidOperationException("Nothing runs this group of flows."));
        return true;
    }

    bool StepMembers()
    {
        bool any = false;
        // A member may kill the group.
        for (int i = 0; i < childFlows.Count; i++) any |= childFlows[i].MoveNext();
        return any;
    }

    void StartMembers(Component host)
    {
        started = true;
        for (int i = 0; i < childFlows.Count; i++)
            if (childFlows[i].Start(host).Failure is { } failure) FireExceptionEvent(failure);
    }
}

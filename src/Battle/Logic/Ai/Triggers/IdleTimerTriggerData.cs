namespace KelGameLogic;

/// <summary>Holds when so much time has passed since it was first asked; then the wait begins anew.</summary>
public class IdleTimerTriggerData : TriggerNodeData<IdleTimer>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public FInt Duration { get; init; }

    uint DurationSteps => (Duration / GameLogicFacade.StepMilliseconds).ToUInt();

    protected override bool Holds(GameState state, AIInstance ai, IdleTimer memory) =>
        state.Tag >= (memory.StartStep == 0 ? state.Tag : memory.StartStep) + DurationSteps;

    protected override void Remember(GameState state, IdleTimer memory, bool held)
    {
        if (held) memory.StartStep = 0;
        else if (memory.StartStep == 0) memory.StartStep = state.Tag;
    }
}

/// <summary>The same, but the AI does nothing else while it waits.</summary>
public sealed class DefaultIdleTimerTriggerData : IdleTimerTriggerData
{
    public override AINodeData? Run(GameState state, AIInstance ai)
    {
        if (Evaluate(state, ai) && Find(PositiveNodeId) is { } next) return next;
        ai.CurrentNode = this;
        return null;
    }
}

public sealed partial class IdleTimer : AiNodeRuntime
{
    /// <summary>0 while nobody waits.</summary>
    public uint StartStep { get; set; }
}

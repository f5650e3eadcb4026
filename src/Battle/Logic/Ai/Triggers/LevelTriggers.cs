namespace KelGameLogic;

/// <summary>Compares how many things of a kind the players have gathered in the level.</summary>
public sealed class ObjectiveCountTriggerData : TriggerNodeData
{
    [StorageKey("objective_type")] public ObjectiveKind Kind { get; init; }
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("trigger_count")] public uint TriggerCount { get; init; }

    public override bool Holds(GameState state, AIInstance ai) =>
        Compare(Comparison, state.Mission.Objectives.CountAtStart(Kind), TriggerCount);
}

/// <summary>The level's time is up.</summary>
public sealed class LevelTimeOutTriggerData : TriggerNodeData
{
    public override bool Holds(GameState state, AIInstance ai) =>
        state.Mission.LevelStartTag is not 0 and var start && state.Tag + 1 >= start + state.Mission.Level.DurationSteps;
}

/// <summary>The players are beaten and won't go on.</summary>
public sealed class AllHeroDieTriggerNode : TriggerNodeData
{
    public override bool Holds(GameState state, AIInstance ai)
    {
        if (!state.Logic.HasSeveralPlayers) return state.Find<PlayerState>(state.Logic.Players[0].Id)!.IsOut(state);
        foreach (var player in state.Logic.Players)
            if (!state.Find<PlayerState>(player.Id)!.HasNoMoreHero) return false;
        return true;
    }
}

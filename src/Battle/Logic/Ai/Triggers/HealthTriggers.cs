namespace KelGameLogic;

/// <summary>Compares the owner's health in percent.</summary>
public sealed class HPPercentTriggerData : TriggerNodeData
{
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("trigger_hp")] public uint Percent { get; init; }

    public override bool Holds(GameState state, AIInstance ai) =>
        state.Find<UnitState>(ai.Owner.Id) is { } owner && Compare(Comparison, owner.HpPercent, Percent);
}

/// <summary>Compares what is left of a whole group of creeps, the dead ones included while they are there.</summary>
public sealed class CreepHPTriggerData : TriggerNodeData
{
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("trigger_hp")] public uint Percent { get; init; }
    [StorageKey("creep_group_id")] public uint GroupId { get; init; }

    public override bool Holds(GameState state, AIInstance ai)
    {
        ulong left = 0, full = 0;
        foreach (var item in state.Objects)
        {
            if (item is not CreepState creep || creep.GroupId != GroupId) continue;
            left += creep.Hp.CurrentHP;
            full += creep.Stats.MaxHP;
        }
        return full != 0 && Compare(Comparison, (uint)(left * 100 / full), Percent);
    }
}

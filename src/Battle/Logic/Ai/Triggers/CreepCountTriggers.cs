namespace KelGameLogic;

/// <summary>Compares how many creeps are there, whoever they fight for.</summary>
public sealed class UnitLeftTriggerData : TriggerNodeData
{
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("trigger_count")] public uint TriggerCount { get; init; }

    /// <summary>Groups that don't count.</summary>
    [StorageKey("exclude_id")] public uint[] ExcludedGroups { get; init; } = [];

    public override bool Holds(GameState state, AIInstance ai)
    {
        uint count = 0;
        foreach (var item in state.Objects)
            if (item is CreepState { Ended: false } creep && !ExcludedGroups.Contains(creep.GroupId)) count++;
        return Compare(Comparison, count, TriggerCount);
    }
}

/// <summary>Compares how many creeps are near the owner, itself included.</summary>
public sealed class NearByFriendCreepCountTriggerData : TriggerNodeData
{
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("setup_range")] public FInt Range { get; init; }
    [StorageKey("trigger_count")] public uint TriggerCount { get; init; }

    /// <summary>The kind that counts; 0 for all.</summary>
    [StorageKey("creep_id"), RecordReference(typeof(CreepMstData), IsFollowed = false)] public uint CreepId { get; init; }

    public override bool Holds(GameState state, AIInstance ai)
    {
        if (state.Find(ai.Owner.Id) is not { } owner) return false;
        uint count = 0;
        foreach (ref readonly var near in state.Space.UnitsInRange(owner.Position.Start, Range))
            if (state.Find<CreepState>(near.Id) is { Ended: false } creep && (CreepId == 0 || creep.Entity.Model.Id == CreepId))
                count++;
        return Compare(Comparison, count, TriggerCount);
    }
}

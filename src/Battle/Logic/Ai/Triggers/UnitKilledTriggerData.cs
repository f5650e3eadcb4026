namespace KelGameLogic;

/// <summary>All creeps of a group have come and gone, or so many of them.</summary>
public sealed class UnitKilledTriggerData : TriggerNodeData<KillCount>
{
    [StorageKey("creep_group_id")] public uint GroupId { get; init; }

    /// <summary>Count kills instead of waiting for the last one.</summary>
    [StorageKey("use_kill_count")] public bool UsesKillCount { get; init; }
    [StorageKey("kill_count")] public int RequiredKills { get; init; }

    /// <summary>Count anew each time.</summary>
    [StorageKey("reset_kill_count_on_trigger")] public bool ResetsKillCount { get; init; }

    /// <summary>How many creeps of the group have left the battle since the level began.</summary>
    public int CountKills(GameState state) => state.Mission.Spawned.CountOf(GroupId) - CountPresent(state);

    protected override bool Holds(GameState state, AIInstance ai, KillCount memory)
    {
        if (UsesKillCount) return CountKills(state) - memory.Baseline >= RequiredKills;
        int expected = state.Mission.ExpectedCreeps(GroupId);
        return expected > 0 && state.Mission.Spawned.CountOf(GroupId) == expected && CountPresent(state) == 0;
    }

    protected override void Remember(GameState state, KillCount memory, bool held)
    {
        if (held && ResetsKillCount) memory.Baseline = CountKills(state);
    }

    int CountPresent(GameState state)
    {
        int count = 0;
        foreach (var item in state.Objects)
            if (item is CreepState { Ended: false } creep && creep.GroupId == GroupId) count++;
        return count;
    }
}

public sealed partial class KillCount : AiNodeRuntime
{
    /// <summary>The kills that have been used up.</summary>
    public int Baseline { get; set; }
}

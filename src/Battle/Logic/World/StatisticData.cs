namespace KelGameLogic;

/// <summary>What one step contributes to the battle's report.</summary>
public sealed class StatisticData(uint missionId, uint tag)
{
    readonly List<DamageStat> damage = [];
    readonly List<ActionStat> actions = [];

    [StorageKey("mission_id")] public uint MissionId { get; } = missionId;
    [StorageKey("tag")] public uint Tag { get; } = tag;
    [StorageKey("damage_list")] public IReadOnlyList<DamageStat> Damage => damage;
    [StorageKey("action_list")] public IReadOnlyList<ActionStat> Actions => actions;
    [StorageKey("auto_player_switch_on_count")] public int AutoPlaySwitches { get; private set; }

    /// <param name="amount">Also what went beyond the last hit point.</param>
    public void AddDamage(uint actionId, uint tag, uint ownerId, uint targetId, uint levelId, uint amount, bool isKill, FVector targetPosition) =>
        damage.Add(new(actionId, ownerId, levelId, tag, targetId, isKill, targetPosition, amount));

    public void AddAction(uint actionId, uint ownerId, uint tag) => actions.Add(new(actionId, ownerId, tag));

    public void CountAutoPlayActivation() => AutoPlaySwitches++;

    /// <summary>The step runs again.</summary>
    public void Clear()
    {
        damage.Clear();
        actions.Clear();
        AutoPlaySwitches = 0;
    }
}

public readonly record struct DamageStat(
    [property: StorageKey("action_id")] uint ActionId,
    [property: StorageKey("owner_id")] uint OwnerId,
    [property: StorageKey("level_id")] uint LevelId,
    [property: StorageKey("tag")] uint Tag,
    [property: StorageKey("target_id")] uint TargetId,
    [property: StorageKey("is_kill")] bool IsKill,
    [property: StorageKey("death_pos")] FVector TargetPosition,
    [property: StorageKey("damage")] uint Damage);

public readonly record struct ActionStat(
    [property: StorageKey("action_id")] uint ActionId,
    [property: StorageKey("onwer_id")] uint OwnerId,
    [property: StorageKey("start_tag")] uint StartTag);

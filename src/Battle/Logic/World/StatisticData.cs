namespace KelGameLogic;

/// <summary>What the battle's report is made of: who used which action and who hurt whom, in the order of the steps.</summary>
public sealed class StatisticData
{
    /// <summary>Three minutes. What comes later isn't reported.</summary>
    public const uint LastStep = 3600;

    readonly List<DamageStat> damage = new(256);
    readonly List<ActionStat> actions = new(256);
    readonly List<uint> autoPlaySwitches = [];

    [StorageKey("damage_list")] public IReadOnlyList<DamageStat> Damage => damage;
    [StorageKey("action_list")] public IReadOnlyList<ActionStat> Actions => actions;
    [StorageKey("auto_player_switch_on_count")] public int AutoPlaySwitches => autoPlaySwitches.Count;

    /// <param name="amount">Also what went beyond the last hit point.</param>
    public void AddDamage(uint actionId, uint tag, uint ownerId, uint targetId, uint levelId, uint amount, bool isKill,
        FVector targetPosition) =>
        damage.Add(new(actionId, ownerId, levelId, tag, targetId, isKill, targetPosition, amount));

    public void AddAction(uint actionId, uint ownerId, uint tag) => actions.Add(new(actionId, ownerId, tag));

    public void CountAutoPlayActivation(uint tag) => autoPlaySwitches.Add(tag);

    /// <summary>The step runs again, and all that follow it.</summary>
    public void ClearFrom(uint tag)
    {
        while (damage.Count > 0 && damage[^1].Tag >= tag) damage.RemoveAt(damage.Count - 1);
        while (actions.Count > 0 && actions[^1].StartTag >= tag) actions.RemoveAt(actions.Count - 1);
        while (autoPlaySwitches.Count > 0 && autoPlaySwitches[^1] >= tag) autoPlaySwitches.RemoveAt(autoPlaySwitches.Count - 1);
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

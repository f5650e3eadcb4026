using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Tells before a battle who waits there and what can be won.</summary>
public static class MissionPreview
{
    /// <summary>Kinds of foes: those that nobody needs to know of, and those who lead the others.</summary>
    const int Ignore = 0, Boss = 2;

    /// <summary>Gold comes everywhere, so it is only worth a word where it is all that there is.</summary>
    const int GoldWorld = 10001;

    /// <summary>Those who lead the others first.</summary>
    /// <param name="data">Has the battle's record.</param>
    public static IReadOnlyList<EnemyMaster> GetEnemies(MasterTables tables, MstDataManager data, MissionMaster mission)
    {
        var foes = new MstReferenceSet().Collect<MissionData>((uint)(mission.ClientMissionId ?? 0), data).RefsOf<CreepMstData>();
        if (foes.Count == 0) Log.Warning($"Creep list in mission {mission.ClientMissionId} is empty!");
        var shown = foes.Select(foe => tables.GetEnemyMaster(foe.Id)).OfType<EnemyMaster>()
            .Where(static enemy => enemy.Type != Ignore).ToList();
        return [.. shown.Where(IsBoss).Reverse(), .. shown.Where(static enemy => !IsBoss(enemy))];
    }

    public static bool IsBoss(EnemyMaster enemy) => enemy.Type == Boss;

    /// <param name="shardsLeft">How many of its hero's shards a mission can still give today; null if nobody knows.</param>
    public static IReadOnlyList<PossibleReward> GetRewards(MasterTables tables, MissionMaster mission, int? shardsLeft)
    {
        var shards = mission is { Type: MissionTypes.Story, NodeType: MissionTypes.MainNode } && shardsLeft is not null
            ? tables.GetShardLimit(mission) : null;
        var items = tables.GetMissionRewards(mission);
        if (items.Count == 0) Log.Warning("Could not find Reward Master!");
        return [.. items.Where(item => IsShown(item, mission))
            .Select(item => item != shards?.ItemId ? new PossibleReward(item)
                : new(item, shardsLeft > 0 ? $"{shardsLeft}/{shards.Value.Limit}" : "", IsTaken: shardsLeft == 0))];
    }

    static bool IsShown(long item, MissionMaster mission) => item switch
    {
        > 100000 and < 110000 => mission is { Type: MissionTypes.Daily, WorldId: GoldWorld },
        > 400000 and < 410000 => false,
        _ => true,
    };
}

/// <param name="Left">How many of a hero's shards are left today, as in 3/5; empty for all else.</param>
/// <param name="IsTaken">There is no more of it today.</param>
public sealed record PossibleReward(long ItemId, string Left = "", bool IsTaken = false);

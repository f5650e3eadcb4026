namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Finds missions, their foes and what can be won there.</summary>
public static class MissionQueries
{
    /// <summary>A kind of limit on loot: so often a day.</summary>
    public const int DailyLimit = 2;

    public static MissionMaster? GetMissionMaster(this MasterTables tables, long? missionId) =>
        tables.Of<MissionMaster>().Find(missionId);

    public static EnemyMaster? GetEnemyMaster(this MasterTables tables, long id) => tables.Of<EnemyMaster>().Find(id);

    /// <summary>The mission that a battle is fought for.</summary>
    public static MissionMaster? GetMissionOfBattle(this MasterTables tables, uint clientMissionId) =>
        tables.Of<MissionMaster>().FirstOrDefault(mission => mission.ClientMissionId == clientMissionId);

    /// <summary>Each item that a mission can give, once.</summary>
    public static List<long> GetMissionRewards(this MasterTables tables, MissionMaster mission) =>
        [.. tables.GetMissionLineup(mission).Select(row => row.ItemId).Distinct()];

    /// <summary>The hero's shards that a mission gives only some times a day, and how often; null if it gives none.</summary>
    public static (long ItemId, int Limit)? GetShardLimit(this MasterTables tables, MissionMaster mission)
    {
        var loot = tables.Of<LootMaster>().Group(mission.LootId).LastOrDefault(loot => loot.LineupLimitType == DailyLimit);
        var shards = loot is null ? null : tables.GetRewardLineup(loot.RewardGroupId).LastOrDefault();
        return shards is null ? null : (shards.ItemId, loot!.LineupLimit ?? 0);
    }
}

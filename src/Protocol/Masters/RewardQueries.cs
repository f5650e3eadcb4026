namespace Tamrel.Vorsk.GameData.Model;

/// <summary>What missions and products can give. The server draws from the same rows.</summary>
public static class RewardQueries
{
    /// <summary>The items of a group of rewards.</summary>
    public static IEnumerable<RewardLineupMaster> GetRewardLineup(this MasterTables tables, long rewardGroupId) =>
        tables.Of<RewardMaster>().Group(rewardGroupId)
            .SelectMany(reward => tables.Of<RewardLineupMaster>().Group(reward.LineupId));

    public static IEnumerable<RewardLineupMaster> GetMissionLineup(this MasterTables tables, MissionMaster mission) =>
        tables.Of<LootMaster>().Group(mission.LootId).SelectMany(loot => tables.GetRewardLineup(loot.RewardGroupId));

    public static IEnumerable<RewardLineupMaster> GetShopLineup(this MasterTables tables, ShopMaster product) =>
        tables.Of<ShopGroupMaster>().Group(product.GroupId).SelectMany(group => tables.GetRewardLineup(group.RewardGroupId));
}

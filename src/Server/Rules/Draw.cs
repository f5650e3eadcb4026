using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What missions and products give: some things for sure, others by chance.</summary>
static class Draw
{
    public static List<Reward> Loot(Turn turn, MissionMaster mission)
    {
        var loot = new List<Reward>();
        foreach (var row in turn.Tables.Of<LootMaster>().Group(mission.LootId))
        {
            if (LeftToday(turn, row) is { } left)
            {
                if (left == 0) continue;
                turn.Counters.Raise(LimitOf(row), turn.Calendar.Today);
            }
            loot.AddRange(From(turn.Tables.GetRewardLineup(row.RewardGroupId), row.LineupCount, turn.Realm.Chance));
        }
        return loot;
    }

    /// <summary>How often a mission still gives its hero's shards today.</summary>
    public static int ShardsLeft(Turn turn, MissionMaster mission) =>
        turn.Tables.Of<LootMaster>().Group(mission.LootId).Select(row => LeftToday(turn, row))
            .LastOrDefault(left => left is not null)
            ?? 0;

    static int? LeftToday(Turn turn, LootMaster row) => row.LineupLimitType != MissionQueries.DailyLimit ? null
        : Math.Max(0, (row.LineupLimit ?? 0) - (int)turn.Counters.Of(LimitOf(row), turn.Calendar.Today));

    static string LimitOf(LootMaster row) => $"loot {row.Id}";

    public static List<Reward> Product(Turn turn, ShopMaster product) =>
        [.. turn.Tables.Of<ShopGroupMaster>().Group(product.GroupId)
            .SelectMany(group => From(turn.Tables.GetRewardLineup(group.RewardGroupId), group.LineupCount, turn.Realm.Chance))];

    /// <summary>The sure things, and so many of the others, each drawn from all of them.</summary>
    public static List<Reward> From(IEnumerable<RewardLineupMaster> lineup, int count, Random chance)
    {
        var rewards = lineup.Where(IsSure).ToList();
        var others = lineup.Where(row => !IsSure(row)).ToList();
        if (others.Count > 0)
            for (int i = 0; i < count; i++) rewards.Add(One(others, chance));
        return [.. rewards.Select(row => new Reward(row.ItemId, row.ItemNum))];
    }

    public static bool IsSure(RewardLineupMaster row) => row.Chance >= 1;

    static RewardLineupMaster One(List<RewardLineupMaster> rows, Random chance)
    {
        double point = chance.NextDouble() * rows.Sum(row => row.Chance);
        foreach (var row in rows)
            if ((point -= row.Chance) < 0) return row;
        return rows[^1];
    }
}

using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

public sealed class OddsTests
{
    const int Draws = 100_000;

    /// <summary>So many standard deviations are never seen by chance.</summary>
    const double Most = 5;

    static readonly MasterTables Tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));

    /// <summary>Of all crates and main missions.</summary>
    public static TheoryData<long, int> Lineups =>
    [
        .. Tables.Of<ShopGroupMaster>().Where(group => group.LineupCount > 0)
            .Select(group => (group.RewardGroupId, group.LineupCount))
            .Concat(Tables.Of<LootMaster>().Where(loot => loot.LineupCount > 0)
                .Select(loot => (loot.RewardGroupId, loot.LineupCount)))
            .Distinct().Select(lineup => new TheoryDataRow<long, int>(lineup.Item1, lineup.Item2)),
    ];

    [Theory, MemberData(nameof(Lineups))]
    public void EverythingIsDrawnAsOftenAsItsTableSays(long rewards, int count)
    {
        var lineup = Tables.GetRewardLineup(rewards).ToList();
        var random = new Random(30);
        var drawn = new Dictionary<Reward, int>();
        for (int i = 0; i < Draws / count; i++)
            foreach (var reward in Draw.From(lineup, count, random)) drawn[reward] = drawn.GetValueOrDefault(reward) + 1;
        double all = lineup.Where(row => !Draw.IsSure(row)).Sum(row => row.Chance);
        foreach (var row in lineup)
        {
            int tries = Draws / count * (Draw.IsSure(row) ? 1 : count);
            double chance = Draw.IsSure(row) ? 1 : row.Chance / all;
            double expected = tries * chance, most = Most * Math.Sqrt(expected * (1 - chance));
            Assert.InRange(drawn[new(row.ItemId, row.ItemNum)], expected - most, expected + most);
        }
    }
}

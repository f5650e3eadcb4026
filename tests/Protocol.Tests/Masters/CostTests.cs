using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Protocol.Tests;

public class CostTests
{
    const long Nails = 500011, Plums = 800001;

    static readonly Cost cost = new(Need.HeroLevel(10), Need.Gold(200), new(Nails, 3), new(Plums, 1), new(900001, 0));

    [Theory]
    [InlineData(10, 200, 3, 1, null)]
    [InlineData(60, 999, 9, 9, null)]
    [InlineData(9, 0, 0, 0, 0L)]
    [InlineData(10, 199, 0, 0, ItemIds.Gold)]
    [InlineData(10, 200, 2, 0, Nails)]
    [InlineData(10, 200, 3, 0, Plums)]
    public void TheFirstThingThatIsMissingIsTold(int level, long gold, long nails, long plums, long? lack) =>
        Assert.Equal(lack,
            cost.FindLack(level, item => item switch { ItemIds.Gold => gold, Nails => nails, _ => plums })?.ItemId);

    [Fact]
    public void WhatCostsNothingCanAlwaysBePaidAndNamesNoPrice()
    {
        Assert.Null(Cost.Nothing.FindLack(1, static _ => 0));
        Assert.Equal((0, 0, 4), (Cost.Nothing.Gold, Cost.Nothing.HeroLevel, cost.Needs.Count));
        Assert.Equal([Nails, Plums], cost.Materials.Select(static need => need.ItemId));
    }
}

using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class TimeTests
{
    [Theory]
    [InlineData("UTC"), InlineData("Europe/Berlin"), InlineData("America/Havana"), InlineData("Asia/Beirut")]
    public void DaysAndWeeksEndWhereTheNextOnesBegin(string id)
    {
        var zone = TimeZoneInfo.FindSystemTimeZoneById(id);
        var begin = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);
        for (int hour = 0; hour < 366 * 24; hour++)
        {
            var now = new Calendar(begin.AddHours(hour).ToUnixTimeMilliseconds(), zone);
            Assert.Equal(now.Today, new Calendar(now.DayEnds - 1, zone).Today);
            Assert.True(string.CompareOrdinal(now.Today, new Calendar(now.DayEnds, zone).Today) < 0);
            Assert.Equal(now.ThisWeek, new Calendar(now.WeekEnds - 1, zone).ThisWeek);
            Assert.NotEqual(now.ThisWeek, new Calendar(now.WeekEnds, zone).ThisWeek);
            var monday = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(now.WeekEnds), zone);
            Assert.Equal(DayOfWeek.Monday, monday.DayOfWeek);
        }
    }

    [Fact]
    public async Task ADayThatComesAgainInAnotherZoneGivesNothingTwice()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        world.Clock.Set(new(2026, 7, 5, 23, 30, 0, TimeSpan.Zero));
        Assert.Equal((SUCCESS, SUCCESS), await Take(hoursLater: 0));
        Assert.Equal((SUCCESS, SUCCESS), await Take(hoursLater: 1));
        Assert.Equal((ALREADY_CLAIMED, SHOP_BUY_REACH_LIMIT), await Take(hoursLater: -1));
        Assert.Equal((ALREADY_CLAIMED, SHOP_BUY_REACH_LIMIT), await Take(hoursLater: 1));
        Assert.Equal(ALREADY_CLAIMED, (await Take(hoursLater: -365 * 24)).Gift);
        Assert.Equal(SUCCESS, (await Take(hoursLater: 24)).Gift);

        async Task<(NETWORKCONSTANTS Gift, NETWORKCONSTANTS Diamonds)> Take(int hoursLater)
        {
            world.Clock.Wait(TimeSpan.FromHours(hoursLater));
            await player.Ask(new HomeInfoMessage());
            return ((await player.Send(new ClaimLoginBonus(1))).Result, (await player.Send(new ShopBuy(101001))).Result);
        }
    }

    [Fact]
    public async Task AClockThatWasSetCostsNobodyHisEnergy()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        for (int i = 0; i < 10; i++) await player.Ask(new StartMission(101010101, 0));
        await player.Ask(new ShopBuy(306001));
        world.Clock.Wait(TimeSpan.FromDays(-365));
        Assert.Equal(6, (await player.Ask(new MyInfo())).Energy);
        await player.Ask(new ShopBuy(306001));
        await player.Ask(new HomeInfoMessage());
        world.Clock.Wait(TimeSpan.FromMinutes(5));
        Assert.Equal(7, (await player.Ask(new MyInfo())).Energy);
        world.Clock.Wait(TimeSpan.FromDays(365));
        Assert.Equal(66, (await player.Ask(new MyInfo())).Energy);
        await player.Refused(SHOP_BUY_REACH_LIMIT, new ShopBuy(306001));
    }
}

using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.shop;

namespace Vorsk.Client.Tests;

public sealed class DailyMissionTests : IDisposable
{
    const long Gems = 100001;
    readonly PageFixture game = new();
    readonly ManualClock clock = new();
    int tries = 0;

    public DailyMissionTests()
    {
        ServerClock.Instance.Source = clock;
        game.Server.On<GetDailyMissions>(_ => new ResponseGetDailyMissionT
        {
            ResetTime = clock.Millis + 18_450_000,
            MissionList = [new()
            {
                EntryAvailable = tries,
                EntryLimit = 3,
                MissionList = [new() { MissionId = 201000001, Eval = 3 }, new() { MissionId = 201000002, Eval = 2 }],
            }],
        });
        game.Server.On<ShopBuy>(_ =>
        {
            tries = 3;
            return new ResponseShopBuyT();
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void UsedUpTriesCanBeBoughtAnew()
    {
        App.Player.UpdateItems(new() { ItemId = Gems, Number = 40 });
        game.ShowScreen<DailyMissionUI>();
        Assert.Equal(("<#FF7466>0</color>/3", "5 h 7 m"), (game.Text("AttemptsNum"), game.Text("AttemptsTimer")));
        game.Press("RefreshAttemptButton");
        game.Answer(0);
        game.Answer(0);
        Assert.Equal(("<#FFFFFF>3</color>/3", false), (game.Text("AttemptsNum"), game.Sees("RefreshPanel")));
    }

    [Fact]
    public void TriesThatTheServerRefusesAreNotCalledBought()
    {
        App.Player.UpdateItems(new() { ItemId = Gems, Number = 40 });
        game.Server.On<ShopBuy>(static _ => NETWORKCONSTANTS.SHOP_BUY_REACH_LIMIT);
        game.ShowScreen<DailyMissionUI>();
        game.Press("RefreshAttemptButton");
        game.Answer(0);
        // He has read why not, and reads nothing else.
        game.Answer(0);
        Assert.Null(game.Box);
    }

    [Fact]
    public void WithTooFewDiamondsTheShopIsOffered()
    {
        App.Player.UpdateItems(new() { ItemId = Gems, Number = 39 });
        game.Server.On<ShopList>(_ => new ResponseShopListT());
        game.ShowScreen<DailyMissionUI>();
        game.Press("RefreshAttemptButton");
        game.Answer(0);
        Assert.IsType<ShopUI>(MainUI.Instance!.CurrentScreen);
    }

    [Fact]
    public void EachKindShowsItsMissionsWithTheirStars()
    {
        tries = 1;
        game.ShowScreen<DailyMissionUI>();
        Assert.Equal([3, 2, 0], Stars());
        Assert.Equal("Suggested power: 885", game.Text("RecommendedLevel"));
        game.Press("BooksTab");
        Assert.Equal([0, 0, 0], Stars());
        Assert.Equal("Hard", game.Text("Difficulty", 2));
        game.Server.Otherwise = new OfflineServer();
        game.ShowScreen<HomeUI>();
        game.ShowScreen<DailyMissionUI>();
        Assert.Equal([3, 2, 0], Stars());
    }

    int[] Stars() => [.. Enumerable.Range(1, 3)
        .Select(difficulty => game.All<DailyMissionItem>($"Difficulty{difficulty}").Single().Entry.Stars)];
}

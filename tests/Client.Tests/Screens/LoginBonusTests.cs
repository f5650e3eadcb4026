using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class LoginBonusTests : IDisposable
{
    readonly PageFixture game = new();
    readonly ManualClock clock = new();
    readonly FbsLoginBonusT bonus = Week(current: 2, canClaim: true);
    NETWORKCONSTANTS refusal;
    bool isOffered;

    public LoginBonusTests()
    {
        ServerClock.Instance.Source = clock;
        bonus.NextClaimAt = clock.Millis + 41_045_000;
        game.Server.On<GetLoginBonus>(_ => new ResponseGetLoginBonusT { LoginBonusList = [bonus] });
        game.Server.On<ClaimLoginBonus>(_ => refusal != NETWORKCONSTANTS.SUCCESS ? refusal
            : new ResponseClaimLoginBonusT { ClaimedIndex = 3, RewardList = [bonus.RewardList[3]] });
        game.Server.On<ShopList>(_ => new ResponseShopListT { ShopItemList = [new() { ShopId = 309056, IsBuy = isOffered }] });
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(2, true, "ccco...", 3)]
    [InlineData(2, false, "ccc....", 2)]
    [InlineData(6, true, "o......", 0)]
    [InlineData(6, false, "ccccccc", 6)]
    [InlineData(-1, true, "o......", 0)]
    public void AWeekGoesOnWhereItWasLeft(int current, bool canClaim, string days, int selected)
    {
        var week = LoginCalendar.OfWeek(Week(current, canClaim));
        Assert.Equal((days, selected), (Draw(week), week.FindIndex(day => day.IsSelected)));
    }

    [Theory]
    [InlineData(2, true, "ccco...")]
    [InlineData(2, false, "cco....")]
    [InlineData(6, true, "o......")]
    [InlineData(6, false, ".......")]
    public void TheOlderCalendarDrawsTheLastDayAsOpen(int current, bool canClaim, string days) =>
        Assert.Equal(days, Draw(LoginCalendar.Older(Week(current, canClaim))));

    [Fact]
    public void TodaysGiftIsTakenAndShownAndAnOfferFollows()
    {
        isOffered = true;
        SingleInstances.Set<IStore>(new TestStore());
        game.Server.On<GetServerTime>(_ => new ResponseTimeT { Server = clock.Millis });
        game.Server.On<MyInfo>(static _ => new ResponseMyInfoT());
        CoreUI.Show<MainUI>();
        Open();
        Assert.Equal("Next gift in 11 h 24 m", game.Text("WeekTimeText"));
        game.Press("CollectButton");
        game.Wait(1);
        Assert.Equal(("Day 4", false), (game.Text("DayText"), game.Sees("LoginBonusPanel")));
        game.Escape();
        game.Wait(0.5f);
        Assert.True(App.UserData.AccountLogin.HasShownFirstLoginBonus);
        Assert.Equal(("A good start", "Free"), (game.Text("Title"), game.Text("Price")));
        game.Escape();
        game.Press("Second");
        game.Wait(0.4f);
        Assert.True(game.Sees("BuyButton"));
        game.Escape();
        game.Press("First");
        game.Wait(0.4f);
        Assert.IsType<MainUI>(CoreUI.Instance!.TopmostPage!.Get<GamePage>());
    }

    [Fact]
    public void ItComesByItselfUnlessThePlayerHasOpenedItAlready()
    {
        App.Player.UpdateMyInfo(new() { Level = 1 });
        App.UserData.Tutorial.SetFinished();
        game.Server.Otherwise = new OfflineServer();
        game.Server.Holds = true;
        game.ShowScreen<HomeUI>();
        CoreUI.Show<WeeklyLoginBonusUI>();
        game.Server.Holds = false;
        game.Server.LetGo();
        game.Wait(0.4f);
        List<WeeklyLoginBonusUI> pages = [];
        game.Scene.GetAll(pages);
        Assert.Single(pages);
    }

    [Fact]
    public void AfterARefusalTheGiftWaitsUntilThePageOpensAgain()
    {
        refusal = NETWORKCONSTANTS.INVENTORY_FULL;
        Open();
        game.Press("CollectButton");
        Assert.Contains(LocalizationManager.Text("#ERROR_META_INVENTORY_FULL"), game.BoxText);
        game.Answer(0);
        Assert.False(game.CanPress("CollectButton"));
        game.Press("Cross");
        game.Wait(0.4f);
        Assert.Null(CoreUI.Instance!.TopmostPage);
        Open();
        Assert.True(game.CanPress("CollectButton"));
    }

    /// <summary>As for somebody who lets the game begin anew when the line breaks.</summary>
    [Fact]
    public void AFirstGiftThatThePlayerHasNotLeftHimselfComesAgain()
    {
        Open();
        CoreUI.Instance!.HideAllPages();
        Assert.False(App.UserData.AccountLogin.HasShownFirstLoginBonus);
        Open();
        game.Press("Cross");
        Assert.True(App.UserData.AccountLogin.HasShownFirstLoginBonus);
    }

    [Fact]
    public void WithNothingToTakeThePageOffersNothing()
    {
        bonus.IsAbleToClaimNext = false;
        isOffered = true;
        Open();
        Assert.Equal((false, true), (game.Sees("CollectButton"), game.Sees("CloseButton")));
    }

    [Fact]
    public void WhoeverLeavesTheOlderCalendarTakesWhatThereIs()
    {
        CoreUI.Show<LoginBonusUI>();
        game.Wait(0.4f);
        game.Press("Cross");
        game.Press("RequireButton");
        game.Wait(0.4f);
        Assert.Equal([typeof(GetLoginBonus), typeof(ClaimLoginBonus), typeof(ShopList)],
            game.Server.Asked.Select(message => message.GetType()));
        Assert.True(App.UserData.AccountLogin.HasShownFirstLoginBonus);
    }

    static FbsLoginBonusT Week(int current, bool canClaim) => new()
    {
        Id = 1,
        CurrentIndex = current,
        IsAbleToClaimNext = canClaim,
        RewardList = [.. Enumerable.Range(1, 7)
            .Select(i => new net.tamrel.vorsk.schema.reward.FbsRewardT { ItemId = 800001, Num = i })],
    };

    /// <summary>c: claimed, o: selected and open.</summary>
    static string Draw(IEnumerable<CalendarDay> days) =>
        string.Concat(days.Select(day => day.IsClaimed ? 'c' : day.IsSelected ? 'o' : '.'));

    void Open()
    {
        CoreUI.Show<WeeklyLoginBonusUI>();
        game.Wait(0.4f);
    }
}

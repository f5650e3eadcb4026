using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.task;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

/// <summary>Home's cards, bars and badges, pressed as players do.</summary>
public sealed class HomeTests : IDisposable
{
    readonly PageFixture player = new();

    public HomeTests() => player.Server.Otherwise = new OfflineServer();

    public void Dispose() => player.Dispose();

    void Open(int level)
    {
        player.Server.On<MyInfo>(_ =>
            new ResponseMyInfoT { Name = "Kim", Level = level, Energy = 7, EnergyCap = 60, Gold = 1_234_567, IsFinished = true });
        App.Player.UpdateMyInfo(new() { Level = level });
        App.UserData.Tutorial.SetFinished();
        App.UserData.AccountLogin.HasShownFirstLoginBonus = true;
        player.ShowScreen<HomeUI>();
        player.Wait(0.5f);
    }

    [Fact]
    public void TheSignBesideTheCardsGoesOnWithThem()
    {
        Open(level: 5);
        // From below to the front.
        player.Press("CoopRaid");
        Assert.True(player.All<Toggle>("Dot")[1].IsOn);
    }

    [Fact]
    public void ACardFromTheBackComesInTwoSteps()
    {
        Open(level: 5);
        player.Press("DailyMission");
        Assert.True(player.All<Toggle>("Dot")[4].IsOn);
        player.Wait(0.5f);
        Assert.True(player.All<Toggle>("Dot")[3].IsOn);
    }

    [Fact]
    public void OnlyTheCardInFrontLeadsOn()
    {
        Open(level: 5);
        player.Press("DailyMission");
        player.Wait(1);
        Assert.IsType<HomeUI>(MainUI.Instance!.CurrentScreen);
        player.Press("Play");
        player.Wait(1);
        Assert.IsType<DailyMissionUI>(MainUI.Instance.CurrentScreen);
        player.Press("BackButton");
        player.Wait(1);
        player.Press("Play");
        player.Wait(1);
        Assert.Equal(("WorldSelectUI", "HomeUI"), (MainUI.Instance.CurrentScreen!.Key, Assert.Single(MainUI.Instance.BackList)));
        Assert.False(player.Sees("BottomBar"));
        player.Escape();
        player.Wait(1);
        Assert.Empty(MainUI.Instance.BackList);
        Assert.True(player.Sees("BottomBar"));
    }

    [Fact]
    public void TheShopLeadsBackToWhereAPlusWasPressed()
    {
        player.Server.On<ShopList>(_ => new ResponseShopListT());
        Open(level: 5);
        player.Press("Play");
        player.Wait(1);
        player.Press("More");
        player.Wait(1);
        Assert.Equal((true, "Shop"), (player.Sees("BottomBar"), player.Text("Title")));
        player.Press("Team");
        player.Wait(1);
        Assert.IsType<TeamSelectionUI>(MainUI.Instance!.CurrentScreen);
        player.Press("BackButton");
        player.Wait(1);
        Assert.Equal((nameof(WorldSelectUI), nameof(HomeUI)),
            (MainUI.Instance.CurrentScreen.Key, Assert.Single(MainUI.Instance.BackList)));
    }

    [Fact]
    public void OnlyWhoLeavesAnOfferIsAskedWhetherHeMeansIt()
    {
        Open(level: 5);
        SmartBundleController.CheckSmartBundle(5);
        player.Wait(0.5f);
        player.Escape();
        Assert.NotNull(player.Scene.Get<PopupPage>());
        player.Press("Second");
        player.Wait(0.5f);
        Assert.True(player.Sees(nameof(ShopFeatureDealUI)));
        MainUI.Instance!.ShowTab(nameof(TeamSelectionUI));
        player.Wait(1);
        Assert.Equal(0, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Overlay));
    }

    [Fact]
    public void WhoCancelsInTheStoreIsBackAtTheOffer()
    {
        SingleInstances.Set<IStore>(new TestStore());
        Open(level: 5);
        SmartBundleController.CheckSmartBundle(5);
        player.Wait(0.5f);
        player.Press("BuyButton");
        player.Answer(1);
        player.Wait(0.5f);
        Assert.Equal((null, true), (player.Box, player.Sees(nameof(ShopFeatureDealUI))));
    }

    [Fact]
    public void APurchaseThatTheServerRefusesIsToldOnceAndEndsTheOffer()
    {
        SingleInstances.Set<IStore>(new TestStore { Answer = StoreNewsKind.Purchased });
        player.Server.On<GooglePayment>(static _ => NETWORKCONSTANTS.SHOP_BUY_REACH_LIMIT);
        Open(level: 5);
        SmartBundleController.CheckSmartBundle(5);
        player.Wait(0.5f);
        player.Press("BuyButton");
        player.Answer(0);
        player.Wait(0.5f);
        Assert.Equal((null, false), (player.Box, player.Sees(nameof(ShopFeatureDealUI))));
    }

    [Fact]
    public void WhoHasOpenedAllFeaturesReachesThemFromBehind()
    {
        App.UserData.UnlockAllFeatures = true;
        Open(level: 1);
        player.Press("DailyMission");
        player.Wait(1);
        Assert.IsType<DailyMissionUI>(MainUI.Instance!.CurrentScreen);
    }

    [Fact]
    public void WhatTheLevelHasNotOpenedYetStaysClosed()
    {
        Open(level: 4);
        player.Press("DailyMission");
        player.Wait(1);
        Assert.False(player.CanPress("Play"));
        Assert.Contains("From level 5", Notes());
        App.Player.UpdateMyInfo(new() { Level = 5 });
        ((HomeUI)MainUI.Instance!.CurrentScreen!).CheckUnlockFeatures();
        Assert.True(player.CanPress("Play"));
        Assert.DoesNotContain("From level 5", Notes());
        Assert.DoesNotContain("", Notes());

        List<string> Notes() => [.. player.All<Label>("Note").Select(static label => label.Text)];
    }

    [Fact]
    public void NewLevelsAreCelebratedOnceNothingCoversHome()
    {
        ClientFixture.ConnectServer();
        Open(level: 4);
        CoreUI.Show<AchievementUI>();
        player.Wait(0.5f);
        App.Player.UpdateMyInfo(new() { Level = 11, Energy = 5 });
        player.Wait(0.5f);
        Assert.False(player.Sees("PlayerLevelUpFX"));
        player.Escape();
        Assert.True(player.Sees("PlayerLevelUpFX"));
        Assert.Equal("Daily missions are open!\nShowdowns are open!", player.Text("UnLockFeature"));
        Assert.Equal(["5", "72"], player.All<Label>("Before").Select(static label => label.Text));
        Assert.Equal(["5", "86"], player.All<Label>("After").Select(static label => label.Text));
        player.Escape();
        player.Wait(0.5f);
        Assert.False(player.Sees("PlayerLevelUpFX"));
        App.Player.UpdateMyInfo(new() { Level = 12 });
        player.Wait(0.5f);
        Assert.Equal((true, false), (player.Sees("PlayerLevelUpFX"), player.Sees("UnLockFeature")));
    }

    [Fact]
    public void TheBarsTellWhatThePlayerHasAndWhatWaitsForHim()
    {
        player.Server.On<GetGiftList>(_ => new GetGiftListResponseT { DataList = [new()] });
        Open(level: 5);
        var shown = player.All<Label>("Text").Select(static label => label.Text).ToList();
        Assert.Contains("7/60", shown);
        Assert.Contains("1,234,567", shown);
        Assert.True(player.Sees("NextEnergy"));
        Assert.True(IsMarked("Inbox"));
        player.Press("Button", player.All<Control>("Button").FindIndex(static button => button.Object.Parent!.Name == "Inbox"));
        player.Wait(0.5f);
        Assert.True(player.Sees("InBoxUI"));
    }

    [Fact]
    public void TheTimeUntilTheNextEnergyRunsSinceTheServerGaveTheLast()
    {
        var clock = new ManualClock();
        ServerClock.Instance.Source = clock;
        player.Server.On<GetServerTime>(_ => new ResponseTimeT { Server = clock.Millis });
        // One comes every five minutes.
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { EnergyCap = 60, LastUpdateEnergy = clock.Millis - 200_000 });
        player.ShowScreen<HomeUI>();
        Assert.Equal("1:40", player.Text("Time"));
    }

    [Fact]
    public void TheMarkOfQuestsGoesWithTheLastReward()
    {
        bool waits = true;
        player.Server.On<GetTaskMessage>(_ => new ResponseGetTasksT { DailyTaskList = [new() { TaskId = 1, CanClaim = waits }] });
        Open(level: 5);
        Assert.True(IsMarked("Quests"));
        CoreUI.Show<AchievementUI>();
        player.Wait(0.5f);
        waits = false;
        player.Escape();
        Assert.False(IsMarked("Quests"));
    }

    [Fact]
    public void ThePlayerHearsWhenTheServerIsGoneButNotWhenItRefusesToLookIntoTheInbox()
    {
        object? answer = NETWORKCONSTANTS.UNKNOWN_USER;
        int looks = 0;
        player.Server.On<GetGiftList>(_ =>
        {
            looks++;
            return answer;
        });
        Open(level: 5);
        Assert.Null(player.Box);
        answer = null;
        player.Wait(30);
        Assert.Contains("can’t reach its server", player.BoxText);
        looks = 0;
        player.Wait(120);
        answer = new GetGiftListResponseT { DataList = [new()] };
        player.Answer(0);
        Assert.True(IsMarked("Inbox"));
        Assert.Equal(1, looks);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyTheFirstGiftOfADayOpensByItself(bool hasSeenOne)
    {
        player.Server.On<GetLoginBonus>(static _ => new ResponseGetLoginBonusT
        {
            LoginBonusList = [new() { CurrentIndex = -1, IsAbleToClaimNext = true, RewardList = [new() { ItemId = 800001, Num = 1 }] }],
        });
        App.UserData.Tutorial.SetFinished();
        App.UserData.AccountLogin.HasShownFirstLoginBonus = hasSeenOne;
        player.ShowScreen<HomeUI>();
        player.Wait(0.5f);
        Assert.Equal(!hasSeenOne, player.Sees(nameof(WeeklyLoginBonusUI)));
    }

    bool IsMarked(string button) => player.All<InterfaceComponent>("Badge").Exists(badge => badge.Object.Parent!.Name == button);

    [Fact]
    public void AScreenOnItsWayInCanBeLeftUnlessItIsTheMap()
    {
        player.Server.On<ShopList>(_ => new ResponseShopListT());
        Open(level: 5);
        player.Press("Play");
        player.Press("BackButton");
        player.Wait(1);
        Assert.IsType<WorldSelectUI>(MainUI.Instance!.CurrentScreen);
        player.Press("More");
        Assert.IsType<ShopUI>(MainUI.Instance.CurrentScreen);
        player.Press("BackButton");
        player.Wait(1);
        Assert.IsType<WorldSelectUI>(MainUI.Instance.CurrentScreen);
    }
}

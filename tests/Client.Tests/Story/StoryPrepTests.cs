using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>The preparation of a mission, pressed as players do.</summary>
public sealed class StoryPrepTests : IDisposable
{
    readonly PageFixture home = new();
    readonly List<object?> battles = [];

    public StoryPrepTests()
    {
        var root = new SceneObject("App");
        root.Add<EventSystem>();
        root.Add<RoutineManager>();
        EventSystem.Instance!.Subscribe(ConstEvents.Home_BattlePressed, (_, _, param) => battles.Add(param[0]));
        var server = home.Server;
        server.On<GetServerTime>(_ => new ResponseTimeT());
        server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Energy = 10, EnergyCap = 60 });
        server.On<GetFriendRequestList>(_ => new ResponseFriendRequestListT());
        server.On<GetCompactHeroList>(_ =>
            new ResponseGetCompactHeroListT { HeroList = [new() { Id = 101, Level = 3, Rank = 1 }] });
        server.On<GetUserTeamList>(_ => Teams);
        server.On<GetHeroDetailMessage>(_ => new ResponseGetHeroDetailT { HeroDetail = new() { Id = 101, Level = 3, Rank = 1 } });
        server.On<GetStoryMissions>(_ => new ResponseGetStoryMissionsT());
        server.On<StartMission>(_ => new ResponseStartMissionT());
    }

    public void Dispose() => home.Dispose();

    /// <summary>The player's only team, with one hero in it.</summary>
    static ResponseGetTeamListT Teams => new()
    {
        TeamList = [new() { TeamId = "a", UserHero2 = new() { Id = 101, Level = 3, Rank = 1 } }],
    };

    /// <param name="leaders">Who stands alone in each.</param>
    void GiveTeams(params long[] leaders)
    {
        home.Server.On<GetUserTeamList>(_ => new ResponseGetTeamListT
        {
            TeamList = [.. leaders.Select(static (hero, i) =>
                new UserTeamT { TeamId = $"{i}", TeamIndex = i, UserHero2 = new() { Id = hero, Level = 3, Rank = 1 } })],
        });
        home.Server.On<UpdateUserTeam>(static _ => Array.Empty<byte>());
    }

    static MissionMaster Story(int zone) =>
        App.Tables.Of<MissionMaster>().First(row => row.Type == MissionTypes.Story && row.ZoneId == zone);

    void Open(int energyCost) => Open(Story(zone: 1) with { EnergyCost = energyCost });

    void Open(MissionMaster mission)
    {
        BattleRoomInfoDataManager.Instance.Choose(mission, NavigateTo.WorldSelect);
        home.ShowScreen<StoryPrepUI>();
        home.Wait(1);
    }

    [Fact]
    public void WhoLooksAtAnotherMissionOnHisWayComesBackToHisOwn()
    {
        home.Server.On<ShopList>(_ => new net.tamrel.vorsk.schema.shop.ResponseShopListT());
        Open(Story(zone: 1));
        GetMore.ShowShop(ShopTarget.Energy);
        home.Wait(1);
        MissionChoice.Instance.ChooseMission(Story(zone: 2), NavigateTo.WorldSelect, () => CoreUI.Show<StoryPrepUI>());
        home.Until(() => MainUI.Instance!.CurrentScreen is StoryPrepUI { IsArriving: false });
        MainUI.Instance!.GoBack();
        home.Wait(1);
        MainUI.Instance.GoBack();
        Assert.Equal(Story(zone: 1), BattleRoomInfoDataManager.Instance.Mission);
    }

    /// <summary>As from the places where a hero's shards are found. He would pay for one mission and fight the other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoChoosesAnotherMissionWhereHePreparesOneSeesThatAndPaysForIt(bool hasPressedBattle)
    {
        Open(Story(zone: 1));
        home.Server.Holds = true;
        OwnTeams.Instance.Load();
        if (hasPressedBattle) home.Press("StartButton");
        MissionChoice.Instance.ChooseMission(Story(zone: 2), NavigateTo.WorldSelect, static () => CoreUI.Show<StoryPrepUI>());
        home.Server.Holds = false;
        home.Server.LetGo();
        home.Press("StartButton");
        home.Until(static () => !MissionChoice.Instance.IsUnderWay);
        home.Wait(1);
        home.Press("StartButton");
        home.Until(() => battles.Count > 0);
        Assert.Equal(Story(zone: 2).Id, home.Server.Asked.OfType<StartMission>().Single().Request.MissionId);
        Assert.Equal(Story(zone: 2), BattleRoomInfoDataManager.Instance.Mission);
        Assert.DoesNotContain(nameof(StoryPrepUI), MainUI.Instance!.BackList);
    }

    [Fact]
    public void AMissionThatTakesLongToReadCallsNobodyBack()
    {
        Open(Story(zone: 1));
        var shown = new List<int>();
        Choose(zone: 2);
        MainUI.Instance!.ShowTab(nameof(TeamSelectionUI));
        // Nothing can be chosen before the first one is read.
        home.Until(() =>
        {
            Choose(zone: 1);
            return shown.Count > 0;
        });
        Assert.DoesNotContain(2, shown);

        void Choose(int zone) =>
            MissionChoice.Instance.ChooseMission(Story(zone), NavigateTo.WorldSelect, () => shown.Add(zone));
    }

    int Starts => home.Server.Asked.OfType<StartMission>().Count();

    [Fact]
    public void BattleStartsOnceHoweverOftenItIsPressed()
    {
        Open(energyCost: 6);
        home.Server.Holds = true;
        for (int i = 0; i < 10; i++) home.Press("StartButton");
        Assert.Equal((1, 0), (Starts, battles.Count));
        home.Server.LetGo();
        home.Wait();
        home.Press("StartButton");
        Assert.Equal(1, Starts);
        Assert.Single(battles);
        Assert.Equal(101u, Assert.Single(BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList).HeroList.Single().HeroID);
    }

    [Fact]
    public void GoingBackFirstClosesTheMenuOfAHeroOnTheStage()
    {
        Open(Story(zone: 1));
        home.Press("Tap", 2);
        Assert.True(home.Sees("InfoBtn") && MainUI.Instance!.Back());
        Assert.False(home.Sees("InfoBtn") || MainUI.Instance.Back());
    }

    /// <summary>On his way back he would choose another mission, and the battle would find nobody to fight it.</summary>
    [Fact]
    public void WhoHasPaidForABattleStaysUntilItComes()
    {
        Open(energyCost: 6);
        home.Press("StartButton");
        home.Until(() => battles.Count > 0);
        MainUI.Instance!.ShowTab(nameof(TeamSelectionUI));
        home.Wait(0.5f);
        Assert.IsType<StoryPrepUI>(MainUI.Instance.CurrentScreen);
    }

    /// <summary>The screen can still be seen on its way out when the team comes.</summary>
    [Fact]
    public void WhoLeavesWhileHisTeamIsAskedForPaysForNoBattle()
    {
        Open(energyCost: 6);
        home.Server.Holds = true;
        OwnTeams.Instance.Load();
        home.Press("StartButton");
        MainUI.Instance!.ShowTab(nameof(TeamSelectionUI));
        home.Server.Holds = false;
        home.Server.LetGo();
        home.Wait(1);
        Assert.Equal(0, Starts);
    }

    /// <summary>The server gives experience only to the team that it is told. A hero's new record may come late.</summary>
    [Fact]
    public void WhoChoosesAnotherTeamBeforeTheBattleBeginsFightsWithThatOne()
    {
        GiveTeams(101, 102);
        Open(energyCost: 6);
        home.Server.Holds = true;
        Heroes.Instance.Refresh(101);
        home.Press("StartButton");
        home.Press("Team2", 1);
        home.Server.Holds = false;
        home.Server.LetGo();
        home.Until(() => battles.Count > 0);
        Assert.Equal(1, home.Server.Asked.OfType<StartMission>().Single().Request.TeamIndex);
        Assert.Equal(102u, Assert.Single(BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList).HeroList.Single().HeroID);
    }

    [Fact]
    public void ATeamThatWasDeclinedIsOfferedAgain()
    {
        GiveTeams(101, 101, 101);
        Open(energyCost: 6);
        for (int i = 0; i < 2; i++)
        {
            home.Press("Team4", 1);
            Assert.NotNull(home.Box);
            home.Answer(1);
        }
    }

    [Fact]
    public void WhoLacksEnergyIsLedToItAndNothingIsSent()
    {
        home.Server.On<ShopList>(_ => new net.tamrel.vorsk.schema.shop.ResponseShopListT());
        Open(energyCost: 11);
        home.Press("StartButton");
        home.Answer(0);
        Assert.Equal((ShopTarget.Energy, 0), (home.Scene.Get<ShopUI>()!.Target, Starts));
    }

    [Fact]
    public void ARefusedStartCanBeTriedAgain()
    {
        home.Server.On<StartMission>(_ => NETWORKCONSTANTS.ERROR);
        Open(energyCost: 6);
        home.Press("StartButton");
        home.Answer(0);
        home.Server.On<StartMission>(_ => new ResponseStartMissionT());
        home.Press("StartButton");
        Assert.Equal((2, 1), (Starts, battles.Count));
    }

    /// <summary>The button for the battle comes to where that one was.</summary>
    [Fact]
    public void ASlowDoubleClickOnDoneBeginsNoBattle()
    {
        Open(energyCost: 6);
        home.Press("EditButton");
        home.Wait(1);
        home.Press("DoneButton");
        home.Wait(0.3f);
        home.Press("StartButton");
        Assert.Equal(0, Starts);
        home.Wait(0.3f);
        home.Press("StartButton");
        Assert.Equal(1, Starts);
    }

    [Fact]
    public void AfterARefusedQuestionAboutTheTeamTheNextPressAsksAgain()
    {
        Open(energyCost: 6);
        home.Server.On<GetUserTeamList>(static _ => NETWORKCONSTANTS.ERROR);
        OwnTeams.Instance.Load();
        home.Answer(0);
        home.Press("StartButton");
        home.Answer(0);
        Assert.Equal(0, Starts);
        home.Server.On<GetUserTeamList>(static _ => Teams);
        home.Press("StartButton");
        Assert.Equal((1, 1), (Starts, battles.Count));
    }

    [Fact]
    public void APressOnBattleCountsThoughTheTeamHasToBeAskedForAgain()
    {
        Open(energyCost: 6);
        home.Server.On<GetUserTeamList>(static _ => null);
        home.Server.Holds = true;
        OwnTeams.Instance.Load();
        home.Press("StartButton");
        home.Server.Holds = false;
        home.Server.LetGo();
        home.Wait();
        home.Server.On<GetUserTeamList>(static _ => Teams);
        home.Answer(0);
        Assert.Equal((1, 1), (Starts, battles.Count));
    }

    [Fact]
    public void ItTellsWhoWaitsAndWhatCanBeWon()
    {
        BattleData.Load();
        var mission = Story(zone: 5);
        Leave(shards: 3);
        Open(mission);
        var foes = home.All<FoeTile>("FoeTile");
        Assert.InRange(foes.Count, 2, 8);
        // Who leads the others stands before them.
        Assert.Same(foes[0].Object, Assert.Single(home.All<Image>("Crown")).Object.Parent);
        Assert.Equal("3/5", home.Text("ShardNum"));
        Assert.Equal((true, false), (home.Sees("ClearButton"), home.CanPress("ClearButton")));
        // Rounds without a fight take shards while the page is open.
        Leave(shards: 1);
        Assert.Equal(("1/5", false), (home.Text("ShardNum"), home.Sees("Tick")));
        Leave(shards: 0);
        Assert.Equal((false, true), (home.Sees("ShardNum"), home.Sees("Tick")));

        void Leave(int shards) => Missions.Instance.Take(
            new() { ChapterList = [new() { MissionList = [new() { Id = mission.Id, Eval = 3, RemainShard = shards }] }] }, 1);
    }

    [Fact]
    public void AQuickClearSaysWhatItTakesBeforeItBegins()
    {
        var mission = Story(zone: 5) with { EnergyCost = 6, ClearTicketNum = 1 };
        Missions.Instance.Take(new() { ChapterList = [new() { MissionList = [new() { Id = mission.Id, Eval = 3 }] }] }, 1);
        home.Server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Energy = 40, EnergyCap = 60 });
        App.Player.UpdateItems(new() { ItemId = ItemIds.ClearTicket, Number = 4 });
        Open(mission);
        home.Press("ClearButton");
        home.Wait(0.5f);
        Assert.Equal(("Tickets for each round: 1", "Energy for each round: 6"),
            (home.Text("ClearTicketText"), home.Text("EnergyText")));
        home.Press("Button10");
        Assert.EndsWith("Tickets: 4 · Energy: 24", home.BoxText);
        App.Player.UpdateItems(new() { ItemId = ItemIds.ClearTicket, Number = 4000 });
        Assert.Equal("4,000", home.Text("TicketNum"));
    }

    /// <summary>He would pay for both, and the battle would take away what the rounds brought.</summary>
    [Fact]
    public void NobodyClearsTheMissionWhoseBattleIsAboutToBegin()
    {
        var mission = Story(zone: 5) with { EnergyCost = 6 };
        Missions.Instance.Take(new() { ChapterList = [new() { MissionList = [new() { Id = mission.Id, Eval = 3 }] }] }, 1);
        App.Player.UpdateItems(new() { ItemId = ItemIds.ClearTicket, Number = 4 });
        Open(mission);
        home.Server.Holds = true;
        OwnTeams.Instance.Load();
        home.Press("StartButton");
        home.Press("ClearButton");
        Assert.False(home.Sees(nameof(ClearPopUpUI)));
        home.Server.Holds = false;
        home.Server.LetGo();
        home.Until(() => battles.Count > 0);
        home.Press("ClearButton");
        Assert.False(home.Sees(nameof(ClearPopUpUI)));
    }

    /// <summary>The server is slow, or its new list is lost.</summary>
    [Fact]
    public void TriesThatQuickClearsHaveTakenAreGoneAtOnce()
    {
        var mission = App.Tables.Of<MissionMaster>().First(static row => row.Type == MissionTypes.Daily);
        Missions.Instance.Take(new ResponseGetDailyMissionT
        {
            MissionList = [new() { EntryAvailable = 3, MissionList = [new() { MissionId = mission.Id, Eval = 3 }] }],
        });
        App.Player.UpdateItems(new() { ItemId = ItemIds.ClearTicket, Number = 9 });
        home.Server.On<GetDailyMissions>(static _ => null);
        home.Server.On<BlitzMission>(static _ => new ResponseBlitzMissionT());
        Open(mission with { EnergyCost = 1 });
        home.Press("ClearButton");
        home.Wait(0.5f);
        home.Press("Button10");
        home.Answer(0);
        home.Escape();
        Assert.False(home.CanPress("ClearButton"));
        home.Press("StartButton");
        Assert.Equal(0, Starts);
    }

    [Fact]
    public void TriesThatWerePaidForComeThoughTheirListIsLostAtFirst()
    {
        var mission = App.Tables.Of<MissionMaster>().First(static row => row.Type == MissionTypes.Daily);
        Missions.Instance.Take(new ResponseGetDailyMissionT { MissionList = [new()] });
        home.Server.On<MyInfo>(static _ => new ResponseMyInfoT { Level = 5, Energy = 40, EnergyCap = 60, Gem = 999 });
        home.Server.On<ShopBuy>(static _ => new net.tamrel.vorsk.schema.shop.ResponseShopBuyT());
        home.Server.On<GetDailyMissions>(static _ => null);
        Open(mission);
        home.Press("StartButton");
        home.Answer(0);
        home.Server.On<GetDailyMissions>(static _ =>
            new ResponseGetDailyMissionT { MissionList = [new() { EntryAvailable = 3 }] });
        while (home.Box is not null) home.Answer(0);
        home.Press("StartButton");
        Assert.Equal((1, 1), (home.Server.Asked.OfType<ShopBuy>().Count(), Starts));
    }

    [Fact]
    public void AMissionOfWhichNothingIsKnownCanBeBegunAllTheSame()
    {
        BattleData.Load();
        Open(Story(zone: 1) with { ClientMissionId = 99, LootId = null });
        Assert.Equal((false, false, false), (home.Sees("FoeTile"), home.Sees("PossibleReward"), home.Sees("ClearButton")));
        home.Press("StartButton");
        Assert.Equal((1, 99u), (Starts, Assert.Single(battles)));
    }
}

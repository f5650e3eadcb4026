using KelGameLogic;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.battle;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>The way from home through a battle and back, with a server that answers.</summary>
public sealed class BattleStatesTests : IDisposable
{
    /// <summary>Steps from the fall of the last hero until the player is asked what to do.</summary>
    const uint OfferSteps = 30;

    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();
    float frameSeconds = 1 / 30f;

    public BattleStatesTests()
    {
        BattleData.Load();
        App.Tables.Set<HeroMaster>([new() { Id = 101, HeroBundleId = 101 }, new() { Id = 201, HeroBundleId = 201 },
            new() { Id = 302, HeroBundleId = 302 }]);
        App.Tables.Set<MissionMaster>([new() { Id = 101010101, Type = 1, ClientMissionId = BattleData.YardGate }]);
        AutoPlayChoice.IsOn = true;
        server.Otherwise = new OfflineServer();
        server.On<UpdateMissionResult>(_ => new ResponseEndMissionT { Gold = 240 });
        server.On<GetServerTime>(_ => new ResponseTimeT());
        server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Gem = 50 });
        server.On<GetCompactHeroList>(_ => new ResponseGetCompactHeroListT());
        server.On<GetStoryMissions>(_ => new ResponseGetStoryMissionsT());
        server.On<GetFriendRequestList>(_ => new ResponseFriendRequestListT());
        game.Scene.Load("scenes/Root");
        Frames(1);
        game.Stage.Draw();
        AppStates.DefaultCallback.Install();
        App.StateManager.GoToState<AppStates.HomeAppState>();
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
    }

    public void Dispose() => game.Dispose();

    static UserHeroT Hero(long id) => new() { Id = id, Level = 5, Rank = 1 };

    void Frames(int count)
    {
        for (int i = 0; i < count; i++) game.Frame(frameSeconds);
    }

    void Until(Func<bool> holds)
    {
        for (int i = 0; i < 9000 && !holds(); i++)
        {
            Frames(1);
            // Workers read scenes and records meanwhile.
            if (ClientManager.Instance is not { ClientTag: > 0 }) Thread.Sleep(1);
        }
        Assert.True(holds());
    }

    void BeginBattle()
    {
        BattleRoomInfoDataManager.Instance.Choose(App.Tables.GetMissionMaster(101010101)!, NavigateTo.WorldSelect);
        MissionStart.Fill(BattleRoomInfoDataManager.Instance.Data, [Hero(201), Hero(101), Hero(302)]);
        MissionStart.Begin(this);
        Until(() => ClientManager.Instance is { ClientTag: > 0 });
    }

    void Press(string path) => ControlFinder.Find(game.Scene, path)!.Get<Button>()!.Click();

    /// <summary>Its heroes need some frames to come.</summary>
    [Fact]
    public void WhatWasThereIsSeenUntilHomeStands()
    {
        int unseen = 0;
        for (; unseen < 10 && !game.Stage.Draw(); unseen++) Frames(1);
        Assert.InRange(unseen, 1, 5);
    }

    [Fact]
    public void ABattleLeavesPopupsAndQuestionsAtHome()
    {
        CoreUI.Show<SettingsUI>();
        MessageBox.ShowYesNo("Leave", "Do you?");
        BeginBattle();
        Assert.Null(game.Scene.Get<SettingsUI>());
        Assert.Null(game.Scene.Get<MessageBoxOverlayPage>());
    }

    /// <summary>The answer that begins the battle ends its own wait only after that.</summary>
    [Fact]
    public void NothingCanBePressedAtHomeUntilTheBattleAppears()
    {
        server.On<StartMission>(static _ => new ResponseStartMissionT());
        server.Holds = true;
        new Questions().Ask(new StartMission(101010101, 0), _ => MissionStart.Begin(this));
        Frames(30);
        server.Holds = false;
        server.LetGo();
        Assert.True(App.IsWaiting);
        Until(() => game.Scene.Loaded?.Name == "BattleScene");
        Frames(1);
        Assert.False(App.IsWaiting);
    }

    [Fact]
    public void NobodyIsCalledAwayOnceHisBattleBegins()
    {
        Invitations.Instance.Take(new("K7", "ws://party/", "7", "Kim"));
        BeginBattle();
        Assert.Null(game.Scene.Get<MessageBoxOverlayPage>());
    }

    /// <summary>Also if the battle has begun over the question about the same call.</summary>
    [Fact]
    public void AFriendWhoCallsDuringABattleIsAskedAboutAfterIt()
    {
        PartyInviteInfo call = new("K7", "ws://party/", "7", "Kim");
        Invitations.Instance.Take(call);
        Until(() => game.Scene.Get<MessageBoxOverlayPage>() is not null);
        BeginBattle();
        Invitations.Instance.Take(call);
        Frames(5);
        Assert.Null(game.Scene.Get<MessageBoxOverlayPage>());
        App.EventSystem.Broadcast(ConstEvents.Battle_Aborted, this);
        Until(() => game.Scene.Get<MessageBoxOverlayPage>() is not null);
        Assert.True(MainUI.Instance!.CurrentScreen is HomeUI);
    }

    [Fact]
    public void AWonBattleShowsWhatItBroughtAndLeadsHome()
    {
        BeginBattle();
        Until(() => game.Scene.Get<BattleResultsMenuPage>() is not null);
        var told = Assert.Single(server.Asked.OfType<UpdateMissionResult>()).Request;
        Assert.Equal((101010101, 3, 3), (told.MissionId, told.HeroId.Count, told.Eval));
        Assert.Equal("EmptyScene", game.Scene.Loaded?.Name);
        Assert.NotNull(game.Scene.Get<VictoryAnimationHandler>());
        Assert.True(AudioManager.Instance.IsBGMPlaying);
        AudioManager.Instance.StopMusic();
        Frames(1);
        Assert.Equal("results", AudioManager.Instance.MusicSource.Clip!.Name);

        // Nobody leaves before he sees the buttons.
        Press("BattleResultsMenuPage/HomeButton");
        Frames(1);
        Assert.NotNull(game.Scene.Get<BattleResultsMenuPage>());
        Press("BattleResultsMenuPage/FastForwardButton");
        Press("BattleResultsMenuPage/HomeButton");
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
        Frames(1);
        Assert.Null(game.Scene.Get<BattleResultsMenuPage>());
        Assert.Null(game.Scene.Get<VictoryAnimationHandler>());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ABattleWaitsForWhoLeftTheWindowBeforeItsSceneCame()
    {
        game.Scene.Attend(false);
        BeginBattle();
        Frames(2);
        Assert.True(ClientManager.Instance is { IsPaused: true, Hud.SettingMenu.IsOpen: true });
    }

    [Fact]
    public void AWindowThatABattleTurnedGetsItsOwnShapeBackWithoutThatChoice()
    {
        var turns = new List<ScreenOrientation>();
        (Interface.Current.Screen, Interface.Current.Turn) = (new(1280, 720), turns.Add);
        App.UserData.AccountLogin.BattleOrientation = ScreenOrientation.Portrait;
        BeginBattle();
        var menu = ClientManager.Instance!.Hud!.SettingMenu;
        menu.OpenMenuUI();
        menu.GetInChildren<ToggleGroup>()!.Toggles[0].IsOn = true;
        Assert.Equal([ScreenOrientation.Portrait, ScreenOrientation.LandscapeLeft], turns);
    }

    [Fact]
    public void ABattleThatWasLeftLeadsHome()
    {
        BeginBattle();
        ClientManager.Instance!.Hud!.SettingMenu.OnConfirmClicked();
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
        var told = Assert.Single(server.Asked.OfType<UpdateMissionResult>()).Request;
        Assert.Equal((101010101, 3, 0), (told.MissionId, told.HeroId.Count, told.Eval));
        string report = Assert.Single(game.Reports,
            static line => line.StartsWith("trackEvent(name=completed, category=Mission"));
        Assert.Contains("\"result\":-2,\"missionid\":1101,", report);
        Assert.Empty(game.Errors);
    }

    /// <summary>Heard of late, it would end the next one for the server, and that victory would count for nothing.</summary>
    [Fact]
    public void ABattleThatWasLeftIsForgottenWhenTheNextOneBegins()
    {
        server.On<GetUserTeamList>(_ =>
            new ResponseGetTeamListT { TeamList = [new() { TeamId = "a", UserHero2 = new() { Id = 101 } }] });
        server.On<GetHeroDetailMessage>(_ => new ResponseGetHeroDetailT { HeroDetail = Hero(101) });
        BeginBattle();
        server.Holds = true;
        ClientManager.Instance!.Hud!.SettingMenu.OnConfirmClicked();
        server.Holds = false;
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
        var farewell = server.Asked.OfType<UpdateMissionResult>().Single();
        Assert.True(farewell.IsUnderWay);
        OwnTeams.Instance.Load();
        var start = App.RoutineManager.StartRoutine(MissionStart.FillWithOwnTeam());
        Until(() => !start.Running);
        Assert.Equal((true, false), (MissionStart.HasTeam, farewell.IsUnderWay));
    }

    [Fact]
    public void ARefusedResultIsToldOverHome()
    {
        server.On<UpdateMissionResult>(_ => NETWORKCONSTANTS.ERROR);
        BeginBattle();
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
        Assert.NotNull(game.Scene.Get<MessageBoxOverlayPage>());
    }

    /// <summary>All heroes are down, and the player is asked what to do.</summary>
    void Fall()
    {
        App.Tables.Set<ShopMaster>([new() { Id = FixedPrices.ContinueAlone, CostAmount = 20 }]);
        BeginBattle();
        Until(() => ClientManager.Instance!.ClientTag > 30);
        Until(() =>
        {
            StrikeDown();
            return game.Scene.Get<SinglePlayerBattleContinuePage>() is not null;
        });
    }

    static void StrikeDown()
    {
        if (ClientManager.Instance is { CurrentGameState: { } state, PlayerState.HasNoMoreHero: false } battle)
            foreach (uint id in battle.PlayerState!.HeroIds)
                if (state.Find<HeroState>(id) is { IsDead: false } hero) hero.Die(state);
    }

    /// <summary>Whoever paid would get nothing for it.</summary>
    [Fact]
    public void NobodyGetsUpWhenTheTimeIsUp()
    {
        const uint LastSteps = 90;
        AutoPlayChoice.IsOn = false;
        BeginBattle();
        bool isOffered = false;
        Until(() =>
        {
            isOffered |= game.Scene.Get<SinglePlayerBattleContinuePage>() is not null;
            if (ClientManager.Instance is not { CurrentGameState: { Mission: { LevelStartTag: > 0 } mission } state, PlayerState: { } player })
                return MainUI.Instance?.CurrentScreen is HomeUI;
            bool isLate = state.Tag + LastSteps >= mission.LevelStartTag + mission.Level.DurationSteps;
            foreach (uint id in player.HeroIds)
            {
                if (player.HasNoMoreHero || state.Find<HeroState>(id) is not { IsDead: false } hero) continue;
                if (isLate) hero.Die(state);
                else hero.RestoreFull(resetActions: false);
            }
            return MainUI.Instance?.CurrentScreen is HomeUI;
        });
        Assert.False(isOffered);
    }

    [Fact]
    public void NobodyIsAskedToPayInTheStepThatEndsTheLevel()
    {
        BeginBattle();
        var logic = ClientManager.Instance!.GameLogic!;
        logic.NodeRun = (_, _) =>
        {
            if (logic.Current.OwnPlayer() is { HasNoMoreHero: true } player && logic.CurrentStep == player.NoMoreHeroTag + OfferSteps)
                logic.Current.Mission.FinishLevel(logic.Current, hasFailed: true);
        };
        bool isAsked = false;
        Until(() =>
        {
            StrikeDown();
            isAsked |= game.Scene.Get<SinglePlayerBattleContinuePage>() is not null;
            return isAsked || !logic.IsRunning;
        });
        Assert.False(isAsked);
    }

    /// <summary>The last foe dies of poison in that moment, on a machine that computes several steps for each picture.</summary>
    [Fact]
    public void WhoHasPaidWinsAlsoWhenTheLevelEndsAtOnce()
    {
        server.On<BattleContinueMessage>(_ => Array.Empty<byte>());
        frameSeconds = 0.2f;
        Fall();
        frameSeconds = 1 / 30f;
        uint asked = ClientManager.Instance!.ClientTag;
        Assert.Equal(ClientManager.Instance.PlayerState!.NoMoreHeroTag + OfferSteps, asked);
        Pay("SPContPage/ContinueBattleButton");
        Until(() => ClientManager.Instance.ClientTag > asked);
        var state = ClientManager.Instance.CurrentGameState!;
        state.Mission.FinishLevel(state, hasFailed: false);
        Until(() => server.Asked.OfType<UpdateMissionResult>().Any());
        Assert.Equal(3, server.Asked.OfType<UpdateMissionResult>().Single().Request.Eval);
    }

    void Pay(string button)
    {
        Press(button);
        Until(() => game.Scene.Get<MessageBoxOverlayPage>() is not null);
        Frames(20);
        game.Scene.Get<MessageBoxOverlayPage>()!.Object.GetInChildren<MessageBoxButtonComponent>()!.Object.Get<Button>()!.Click();
    }

    [Fact]
    public void WhileTheBattleStandsTheQuestionAndItsPriceAreHeard()
    {
        server.On<BattleContinueMessage>(_ =>
        {
            App.Player.UpdateMyInfo(new() { Gem = 30 });
            return Array.Empty<byte>();
        });
        Fall();
        Frames(1);
        Assert.True(IsHeard("interface/popup"));
        Pay("SPContPage/ContinueBattleButton");
        Until(() => !ClientManager.Instance!.PlayerState!.HasNoMoreHero);
        Frames(2);
        Assert.True(ClientManager.Instance!.IsPaused);
        Assert.True(IsHeard("UI/AudioClips/SFX_PayWithGems"));

        static bool IsHeard(string sound) => AudioManager.Instance.Effects.Any(
            effect => !effect.IsPaused && effect.Source?.Clip == SoundClip.Find(sound));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FallenHeroesGetUpForDiamonds(bool isPlayerAway)
    {
        server.On<BattleContinueMessage>(_ => Array.Empty<byte>());
        Fall();
        Pay("SPContPage/ContinueBattleButton");
        if (isPlayerAway) game.Scene.Attend(false);
        Until(() =>
        {
            // He is tired of waiting.
            game.Input.PressKey(Key.Escape);
            game.Input.ReleaseKey(Key.Escape);
            return !ClientManager.Instance!.PlayerState!.HasNoMoreHero;
        });
        Assert.False(ControlFinder.Find(game.Scene, "SPContPage/ReturnHomeButton")!.Get<Button>()!.Usable);
        uint up = ClientManager.Instance!.ClientTag;
        Until(() => game.Scene.Get<SinglePlayerBattleContinuePage>() is null);
        Assert.InRange(ClientManager.Instance.ClientTag, up, up + 2);
        Assert.Single(server.Asked.OfType<BattleContinueMessage>());
        Frames(2);
        Assert.Equal(isPlayerAway, ClientManager.Instance!.Hud!.SettingMenu.IsOpen);
    }

    /// <summary>The player's weak hero falls before a villain; those of two others can bear more, and heal nobody.</summary>
    void FallAmongOthers()
    {
        const uint Villain = 8603;
        App.Tables.Set<ShopMaster>([new() { Id = FixedPrices.ContinueTogether, CostAmount = 20 }]);
        server.On<BattleContinueMessage>(_ => Array.Empty<byte>());
        AutoPlayChoice.IsOn = false;
        BattleRoomInfoDataManager.Instance.Choose(App.Tables.GetMissionMaster(101010101)!, NavigateTo.ShowDown_VillainSelection);
        var data = ClientMstDataManager.Instance;
        var room = TrialRoom.CreateTogether(data, Villain, [101, 201, 103]);
        for (int i = 0; i < 3; i++)
            room.PlayerInfoDataList[i].HeroList =
                [TrialRoom.Raise(data, room.PlayerInfoDataList[i].HeroList[0].HeroID, i == 0 ? 1u : 60)];
        room.MatchID = "among others";
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        SingleInstances.Set(new WantedClient(CLIENT_MANAGER.LOCAL));
        MissionStart.Begin(this);
        Until(() => game.Scene.Get<MultiPlayerBattleContinuePage>() is not null);
        Frames(2);
    }

    /// <param name="latency">
    /// Milliseconds to the server and back for the first order. One that comes too late is given again.
    /// </param>
    [Theory]
    [InlineData(100, 40)]
    [InlineData(6000, 60)]
    public void AFallenHeroGetsUpWhileOthersFightOn(int latency, uint mostSteps)
    {
        FallAmongOthers();
        Assert.InRange(int.Parse(ControlFinder.Find(game.Scene, "MPContPage/ReviveTimeLabel")!.Get<Label>()!.Text), 7, 8);
        var battle = (LocalClientManager)ClientManager.Instance!;
        (battle.MinLatencyInMilliSec, battle.MaxLatencyInMilliSec) = (latency, latency + 1);
        Pay("MPContPage/ReviveHeroButton");
        (battle.MinLatencyInMilliSec, battle.MaxLatencyInMilliSec) = (100, 101);
        uint paid = battle.ClientTag;
        Until(() => battle.PlayerState is { HasNoMoreHero: false });
        Assert.InRange(battle.ClientTag - paid, 1u, mostSteps);
        Frames(20);
        Assert.False(CoreUI.Instance!.ContainsPage("MPContPage", CoreUI.Layers.Overlay));
        Assert.Single(server.Asked.OfType<BattleContinueMessage>());
    }

    /// <summary>He would pay for nothing, and the question would lie over his battle.</summary>
    [Fact]
    public void NobodyIsAskedToPayForAHeroWhoIsUpAgain()
    {
        FallAmongOthers();
        Press("MPContPage/ReviveHeroButton");
        Until(() => game.Scene.Get<MessageBoxOverlayPage>() is not null);
        Until(() => ClientManager.Instance!.PlayerState is { HasNoMoreHero: false });
        Frames(20);
        Assert.Null(game.Scene.Get<MessageBoxOverlayPage>());
    }

    [Fact]
    public void WhoHasTooFewDiamondsSeesThatHisHeroCannotGetUpForThem()
    {
        FallAmongOthers();
        var button = ControlFinder.Find(game.Scene, "MPContPage/ReviveHeroButton")!.Get<Button>()!;
        Assert.True(button.Usable);
        App.Player.UpdateMyInfo(new() { Level = 5, Gem = 19 });
        Assert.False(button.Usable);
    }

    /// <summary>The battle goes on behind the offer, but a question comes first.</summary>
    [Fact]
    public void TheBackKeyMeansTheMenuAlsoWhileTheHeroIsDown()
    {
        FallAmongOthers();
        var menu = ClientManager.Instance!.Hud!.SettingMenu;
        foreach (bool opens in (bool[])[true, false])
        {
            TapBack();
            Assert.Equal(opens, menu.IsOpen);
        }

        Press("MPContPage/ReviveHeroButton");
        Frames(10);
        TapBack();
        Assert.Equal((false, false), (menu.IsOpen, game.Scene.Get<MessageBoxOverlayPage>() is { IsShown: true }));

        void TapBack()
        {
            game.Input.PressKey(Key.Escape);
            Frames(2);
            game.Input.ReleaseKey(Key.Escape);
            Frames(10);
        }
    }

    [Fact]
    public void NobodyGetsUpAmongOthersWhenAllIsDecided()
    {
        FallAmongOthers();
        var state = ClientManager.Instance!.CurrentGameState!;
        state.Mission.FinishLevel(state, hasFailed: true);
        Until(() => game.Scene.Get<MultiPlayerBattleContinuePage>() is null);
        Assert.True(ClientManager.Instance.GameLogic!.IsRunning);
    }

    /// <summary>What they have won is in his account then, but pages show only what he has heard of.</summary>
    [Fact]
    public void WhoFightsAgainWhileTheOthersFightOnHearsOfTheirVictoryWhenHeIsBack()
    {
        object answer = NETWORKCONSTANTS.MATCH_IS_NOT_STARTED;
        server.On<ViewMatchResultMessage>(_ => answer);
        FallAmongOthers();
        EventSystem.Instance!.Broadcast(ConstEvents.Battle_Aborted, this);
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
        BeginBattle();
        answer = new ResponseViewMatchResultT();
        ClientManager.Instance!.Hud!.SettingMenu.OnConfirmClicked();
        Until(() => server.Asked.OfType<ViewMatchResultMessage>().Any());
        App.StateManager.GoToState<AppStates.HomeAppState>();
        Frames(600);
        Assert.Single(server.Asked.OfType<ViewMatchResultMessage>());
    }

    [Fact]
    public void ARestartTakesTheBattleAlong()
    {
        BeginBattle();
        Until(() => ClientManager.Instance!.ClientTag > 30);
        ClientManager.Instance!.EndManager!.ActivateVictorySlowMo(ClientManager.Instance.Object);
        Until(() => Time.Scale < 1);
        AppStates.DefaultCallback.ForceRestart();
        Until(() => ControlFinder.Find(game.Scene, "StartSet/Start") is not null);
        Assert.Null(ClientManager.Instance);
        Assert.False(BattleAssetManager.Instance.ContainsTemplate("FoeBar"));
        Assert.True(game.Stage.Interface.Pointers.Enabled);
        Assert.Equal(1, Time.Scale);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARestartAfterABattleTakesThoseWhoCheerAlong(bool isDuringTalk)
    {
        var mission = App.Tables.GetMissionMaster(101010101)!;
        (mission.DialogueType, mission.DialogueGroupId) = (2, 1021);
        BeginBattle();
        Until(() => isDuringTalk
            ? game.Scene.Get<DialogueController>() is not null : App.StateManager.IsInState<AppStates.PostBattleAppState>());
        Assert.NotNull(game.Scene.Get<VictoryAnimationHandler>());
        AppStates.DefaultCallback.ForceRestart();
        Until(() => ControlFinder.Find(game.Scene, "StartSet/Start") is not null);
        Assert.Null(game.Scene.Get<VictoryAnimationHandler>());
    }

    /// <summary>Those who cheered would be seen once more.</summary>
    [Fact]
    public void TheTalkAfterTheFirstBossCoversHisBattleUntilTheNextSceneStands()
    {
        server.On<UpdateTutorial>(static _ => new ResponseUpdateTutorialT());
        App.Tutor.Init(game.Scene.Templates.Load<TutorialFlow>("lessons/flow"), App.UserData.Tutorial);
        App.UserData.Tutorial.Update(nameof(TutorialComponents.MISSION_T1_PREDIALOGUE_BEGIN), 1, isFinished: false);
        App.Tutor.Run();
        App.StateManager.GoToState<AppStates.ProceedToTutorialBossAppState>();
        SkipTalk();
        Until(() => ClientManager.Instance is { ClientTag: > 0 });
        var state = ClientManager.Instance!.CurrentGameState!;
        state.Mission.FinishLevel(state, hasFailed: false);
        SkipTalk();
        Until(() =>
        {
            Assert.Equal(game.Scene.Get<VictoryAnimationHandler>() is not null, game.Scene.Get<DialogueController>() is not null);
            return MainUI.Instance?.CurrentScreen is HomeUI;
        });

        void SkipTalk()
        {
            Until(() => game.Scene.Get<DialogueController>() is { IsWaiting: true });
            game.Scene.Get<DialogueController>()!.Skip();
        }
    }

    [Fact]
    public void WhoGivesUpComesHome()
    {
        Fall();
        Press("SPContPage/ReturnHomeButton");
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI);
        Assert.Equal(0, Assert.Single(server.Asked.OfType<UpdateMissionResult>()).Request.Eval);
    }
}

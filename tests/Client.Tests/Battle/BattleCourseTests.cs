using System.Runtime.CompilerServices;
using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>Battles one after the other in the same run of the game, left half-way or fought to their end.</summary>
public sealed class BattleCourseTests : IDisposable
{
    const float FrameSeconds = 1 / 30f;

    readonly ClientFixture game = new();
    readonly List<(ConstEvents Event, IReadOnlyList<object?> Parameters)> heard = [];

    public BattleCourseTests()
    {
        BattleData.Load();
        var events = new SceneObject("App").Add<EventSystem>();
        events.Object.SurvivesLoads = true;
        var happenings = new[]
        {
            ConstEvents.Battle_Finish, ConstEvents.Battle_Aborted,
            ConstEvents.BattleCleanup_OnGameEnd, ConstEvents.BattleCleanup_EndAnimation,
        };
        foreach (var happening in happenings)
            events.Subscribe(happening, (_, _, parameters) => heard.Add((happening, parameters)));
    }

    public void Dispose() => game.Dispose();

    void Begin()
    {
        game.Begin(BattleData.Room());
        game.Until(static () => ClientManager.Instance is { ClientTag: > 0 }, FrameSeconds);
    }

    void Frames(int count)
    {
        for (int i = 0; i < count; i++) game.Frame(FrameSeconds);
    }

    /// <returns>What ran the battle, and how many objects its scene had.</returns>
    [MethodImpl(MethodImplOptions.NoInlining)]
    (WeakReference Client, int Objects) FightAndLeave()
    {
        Begin();
        Frames(300);
        var client = ClientManager.Instance!;
        client.ForceStopGame();
        var reference = new WeakReference(client);
        int objects = CountObjects(game.Scene.Roots);
        client.ClearResources();
        Frames(1);
        EmptyScene.Instance.Load();
        Frames(3);
        return (reference, objects);
    }

    static int CountObjects(ObjectList objects)
    {
        int count = objects.Count;
        foreach (var item in objects) count += CountObjects(item.Children);
        return count;
    }

    [Fact]
    public void ABattleLeftHalfWayLeavesNothingToTheNextOne()
    {
        var first = FightAndLeave();
        var second = FightAndLeave();
        Assert.Equal([ConstEvents.Battle_Aborted, ConstEvents.Battle_Aborted], heard.Select(one => one.Event));
        Assert.InRange(second.Objects, first.Objects * 0.95, first.Objects * 1.05);
        Assert.Null(ClientManager.Instance);
        GC.Collect();
        Assert.False(first.Client.IsAlive);
        Assert.Empty(game.Errors);
    }

    /// <summary>The battle would stand still, and the screen tell nobody why.</summary>
    [Fact]
    public void NoMenuOpensBehindTheLoadingScreen()
    {
        game.Begin(BattleData.Room());
        game.Input.PressKey(Key.Escape);
        game.Input.ReleaseKey(Key.Escape);
        game.Frame(0.01f);
        Assert.Equal((0u, false), (ClientManager.Instance!.ClientTag, ClientManager.Instance.IsPaused));
    }

    /// <summary>As when the line breaks meanwhile: its scene is still seen until home stands.</summary>
    [Fact]
    public void NoBattleBeginsThatWasLeftWhileItLoaded()
    {
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(BattleData.Room());
        game.Scene.Load("BattleScene");
        game.Until(static () => ClientManager.Instance?.GameLogic is not null, FrameSeconds);
        ClientManager.Instance!.ClearResources();
        for (int i = 0; i < 100; i++)
        {
            Frames(1);
            // Workers would have read all of it by then.
            Thread.Sleep(10);
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>A press that the battle refuses changes nothing.</summary>
    [Fact]
    public void WhetherTheHeroesFightByThemselvesIsRememberedAtTheNextStart()
    {
        Begin();
        ClientManager.Instance!.RequestAutoPlayToggle();
        while (!ClientManager.Instance!.CurrentMissionState!.IsLevelRunning) Frames(1);
        Assert.Equal((true, true), (ClientManager.Instance.PlayerState!.IsAutoBattle, AutoPlayChoice.IsOn));
        ClientManager.Instance.RequestAutoPlayToggle();
        Frames(5);
        Assert.False(ClientManager.Instance.PlayerState!.IsAutoBattle);
        ClientManager.Instance.RequestAutoPlayToggle();
        Frames(5);
        ClientManager.Instance.ForceStopGame();
        SingleInstances.Isolate();
        App.UserData.LoadFromLocal();
        Assert.True(AutoPlayChoice.IsOn);
    }

    [Fact]
    public void ThePlayersHandsAreBoundWhileALevelIsIntroduced()
    {
        const uint twoLevels = 1102;
        game.Begin(BattleData.Room(twoLevels));
        var client = ClientManager.Instance!;
        foreach (int level in (int[])[0, 1])
        {
            Until<LevelIntroState>();
            Assert.Equal((level, true), (client.CurrentMissionState!.LevelIndex, client.IsInputPaused));
            Until<MissionLevelState>();
            Assert.False(client.IsInputPaused);
            client.CurrentMissionState.FinishLevel(client.CurrentGameState!, hasFailed: false);
        }

        void Until<T>() => game.Until(() => client.CurrentMissionState?.Running is T, FrameSeconds);
    }

    [Fact]
    public void OnlyTurnsOfTheScreenDuringTheFightAreCounted()
    {
        Interface.Current.Screen = new(1280, 720);
        Begin();
        Interface.Current.Screen = new(720, 1280);
        while (!ClientManager.Instance!.CurrentMissionState!.IsLevelRunning) Frames(1);
        Frames(2);
        var client = ClientManager.Instance;
        Assert.Equal((1, 0), (client.ScreenPortraitTimes, client.ScreenLandscapeTimes));
        Interface.Current.Screen = new(1280, 720);
        Frames(2);
        Assert.Equal((1, 1), (client.ScreenPortraitTimes, client.ScreenLandscapeTimes));
    }

    [Fact]
    public void ARoomInWhichNobodyCanFightIsLeftAtOnce()
    {
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(new() { MissionID = BattleData.YardGate });
        game.Scene.Load("BattleScene");
        game.Until(() => heard.Count > 0, FrameSeconds);
        Assert.Equal(ConstEvents.Battle_Aborted, Assert.Single(heard).Event);
    }

    [Fact]
    public void ABattleThatIsFoughtToItsEndTellsSoOnce()
    {
        Begin();
        for (int i = 0; i < 6000 && heard is not [.., (ConstEvents.BattleCleanup_EndAnimation, _)]; i++) Frames(1);
        Frames(60);
        Assert.Equal([ConstEvents.Battle_Finish, ConstEvents.BattleCleanup_OnGameEnd, ConstEvents.BattleCleanup_EndAnimation],
            heard.Select(one => one.Event));
        var logic = ClientManager.Instance!.GameLogic!;
        uint standing = (uint)logic.Heroes.Count(hero => !logic.Current.Find<HeroState>(hero.Id)!.IsDead);
        Assert.Equal([BattleData.YardGate, true, standing, ClientManager.Instance!.ClientTag], heard[0].Parameters);
        Assert.Equal([101u, 201u, 302u], Assert.IsType<List<uint>>(heard[1].Parameters[1]));
        Assert.Empty(game.Errors);
    }

    /// <summary>The last foe can die of poison or burst when no hero stands any more.</summary>
    [Theory]
    [InlineData(false, "#BATTLE_WON")]
    [InlineData(true, "#BATTLE_LOST")]
    public void OverTheFieldStandsHowTheBattleEnds(bool haveAllFallen, string word)
    {
        Begin();
        while (!ClientManager.Instance!.CurrentMissionState!.IsLevelRunning) Frames(1);
        var state = ClientManager.Instance.CurrentGameState!;
        state.Mission.FinishLevel(state, hasFailed: false);
        if (haveAllFallen)
            foreach (var hero in state.Logic.Heroes)
                state.Find<HeroState>(hero.Id)!.TakeDamage(state, uint.MaxValue, new ActionContext(state, PlayerActionData.Empty));
        game.Until(() => game.Scene.Get<BattleEndAnimationPopupHandler>() is not null, FrameSeconds);
        Assert.Equal(word, game.Scene.Get<BattleEndAnimationPopupHandler>()!.Word);
    }
}

using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>The second level of the mission in which Kiln makes its entrance.</summary>
[Collection("Battles")]
public sealed class CutSceneTests : IDisposable
{
    const uint HalfWarm = 1105;
    readonly ClientFixture game = new();

    public CutSceneTests()
    {
        BattleData.Load();
        game.Begin(BattleData.Room(HalfWarm));
        for (int i = 0; i < 3000 && game.Scene.Get<CutScene>() == null; i++) game.Frame(1 / 30f);
    }

    public void Dispose() => game.Dispose();

    static ClientManager Client => ClientManager.Instance!;

    [Fact]
    public void TheBattleWaitsForTheSceneAndGoesOnAsIfThereHadBeenNone()
    {
        var scene = game.Scene.Get<CutScene>()!;
        uint before = Client.ClientTag;
        float seconds = scene.Get<Timeline>()!.Length;
        Play(seconds - 0.3f);
        Assert.Equal(before, Client.ClientTag);
        Assert.NotNull(scene.Object.Find("Way/Boss")!.Get<Figure>()!.Model);
        Play(1.3f);
        Assert.InRange(Client.ClientTag, before + 15, before + 21);
        Assert.Null(game.Scene.Get<CutScene>());

        var alone = new GameLogicFacade(ClientMstDataManager.Instance);
        alone.StartBattle(BattleData.Room(HalfWarm), 10);
        for (uint step = 1; step <= Client.ClientTag; step++) alone.StepTo(alone.ServerStep = step);
        Assert.Equal(Describe(alone.Current), Describe(Client.CurrentGameState!));
    }

    [Fact]
    public void HoldingAKeyEndsTheSceneButATapDoesNot()
    {
        Hold(0.5f);
        Hold(0.5f);
        Assert.NotNull(game.Scene.Get<CutScene>());
        Hold(1);
        Assert.Null(game.Scene.Get<CutScene>());
        Assert.False(Client.IsPaused);
    }

    [Fact]
    public void TheMainPartIsForTheHeroWhomThePlayerSteers()
    {
        var state = Client.CurrentGameState!;
        var player = state.OwnPlayer()!;
        player.SelectedHeroIndex = 1;
        var film = new SceneObject("Film").Add<Timeline>(made =>
            made.Tracks = [new() { Name = "SubHero1" }, new() { Name = "MainHero" }]);
        var actors = game.Scene.Get<BattleActors>()!;
        new AssetsController(actors, state).Init(film);
        Assert.Equal(player.HeroIds.Take(2).Select(hero => actors.Looks.Fighter(state.Find<HeroState>(hero)!).Figure),
            film.Tracks.Select(track => track.Bound!.Get<Figure>()!.Model));
    }

    [Fact]
    public void TheHeroAndTheBossAreBothSeenWhileTheyFight()
    {
        const float reach = 7;
        game.Stage.Interface.Screen = new(1280, 720);
        Hold(1);
        Play(3);
        int seen = 0, lost = 0;
        for (int i = 0; i < 80; i++)
        {
            Play(0.25f);
            if (Client.CurrentGameState is not { } state || BossWatch.Find(state) is not { } boss
                || Client.CurrentSelectedHeroState is not { IsDead: false } hero) continue;
            if (Vector3.Distance(boss.Position.End.OnGround(), hero.Position.End.OnGround()) > reach) continue;
            if (IsSeen(hero, 0) && IsSeen(boss, 0) && IsSeen(boss, boss.HitRadius.ToFloat() * 2)) seen++;
            else lost++;
        }
        Assert.True(seen > 20 && lost * 20 <= seen, $"seen {seen} times, lost {lost} times");
    }

    static bool IsSeen(UnitState unit, float height)
    {
        var map = MapSingleton.Instance!;
        var at = map.GameplayCamera.ToViewport(map.GetWorldPos(unit.Position.End.OnGround() + new Vector3(0, height, 0)));
        return at is { X: > 0 and < 1, Y: > 0 and < 1 };
    }

    /// <summary>Everything in the world, but not which of its numbers the interface has asked for.</summary>
    static string Describe(GameState state) =>
        GameStateDigest.Of(state).Json.Replace("\"caclulated\":true", "\"caclulated\":false");

    void Hold(float seconds)
    {
        game.Input.PressKey(Key.Space);
        Play(seconds);
        game.Input.ReleaseKey(Key.Space);
        Play(0.1f);
    }

    void Play(float seconds)
    {
        for (float now = 0; now < seconds; now += 1 / 30f) game.Frame(1 / 30f);
    }
}

using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class CutSceneTests : IDisposable
{
    const uint FullHeat = 8501, Antler = 8601;
    readonly ClientFixture game = new();

    public CutSceneTests() => BattleData.Load();

    public void Dispose() => game.Dispose();

    static ClientManager Client => ClientManager.Instance!;

    [Theory]
    [InlineData(FullHeat)]
    [InlineData(Antler)]
    public void TheSceneLastsAsLongAsTheIntroductionOfItsLevel(uint mission)
    {
        game.Begin(BattleData.Room(mission));
        game.Until(() => game.Scene.Get<CutScene>() != null, 1 / 30f);
        var scene = game.Scene.Get<CutScene>()!;
        var timeline = scene.Get<Timeline>()!;
        Assert.NotNull(scene.Object.Find("Way/Boss")!.Get<Figure>()!.Model);
        Assert.Null(game.Scene.Get<BattleHud>());
        while (!Client.CurrentGameState!.Mission.IsLevelGoingOn) game.Frame(1 / 30f);
        Assert.InRange(timeline.Time, timeline.Length - 0.15f, timeline.Length);
        Play(0.1f);
        Assert.Null(game.Scene.Get<CutScene>());
        Assert.NotNull(game.Scene.Get<BattleHud>());
    }

    /// <summary>The menu would be hidden there, and hold the battle for good.</summary>
    [Fact]
    public void TheBattleWaitsOnlyAfterTheSceneForAPlayerWhoIsAway()
    {
        game.Begin(BattleData.Room(FullHeat));
        game.Until(() => game.Scene.Get<CutScene>() != null, 1 / 30f);
        game.Scene.Attend(false);
        game.Until(static () => Client.IsPaused, 1 / 30f);
        Assert.True(Client.CurrentGameState!.Mission.IsLevelGoingOn);
        Assert.True(game.Scene.Get<BattleHud>()!.SettingMenu.IsOpen);
    }

    [Fact]
    public void TheMainPartIsForTheHeroWhomThePlayerSteers()
    {
        game.Begin(BattleData.Room());
        Play(0.1f);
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
        game.Begin(BattleData.Room(FullHeat));
        game.Stage.Interface.Screen = new(1280, 720);
        Play(7);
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

    void Play(float seconds)
    {
        for (float now = 0; now < seconds; now += 1 / 30f) game.Frame(1 / 30f);
    }
}

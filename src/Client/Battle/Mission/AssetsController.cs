using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The cast of a cut scene: gives the tracks of its timeline, by their names, the figures of the level's bosses and of the heroes
/// who fight.
/// </summary>
sealed class AssetsController(BattleActors actors, GameState state)
{
    readonly CreepMstData[] bosses = [.. FindBosses(state)];
    readonly HeroState[] heroes = [.. FindHeroes(state)];

    public void Init(Timeline director)
    {
        foreach (var track in director.Tracks)
            if (Find(track.Name) is var (look, radius) && look.Figure is { } model)
                Bind(track, director, model, radius / look.Ring);
    }

    (FighterLook Look, float Radius)? Find(string track) => track switch
    {
        "bossmodel" => Boss(0),
        "bossmodel1" => Boss(1),
        "playermodel" or "MainHero" or "MainHeroAnim" => Hero(0),
        _ when track.Contains("SubHero1") => Hero(1),
        _ when track.Contains("SubHero2") => Hero(2),
        _ => null,
    };

    (FighterLook, float)? Boss(int index) =>
        index < bosses.Length ? (actors.Looks.Fighter<CreepMstData>(bosses[index].Id), bosses[index].HitRadius.ToFloat()) : null;

    (FighterLook, float)? Hero(int index) =>
        index < heroes.Length ? (actors.Looks.Fighter(heroes[index]), heroes[index].HitRadius.ToFloat()) : null;

    /// <summary>A track can bring the object that the figure is to be.</summary>
    static void Bind(TimelineTrack track, Timeline director, FigureModel model, float scale)
    {
        track.Bound ??= new SceneObject(track.Name, director.Object);
        var figure = track.Bound.Get<Figure>() ?? track.Bound.Add<Figure>();
        figure.Model = model;
        track.Bound.Transform.LocalScale = new(scale);
    }

    /// <summary>The one whom the player steers, then his others.</summary>
    static IEnumerable<HeroState> FindHeroes(GameState state) =>
        state.Logic.Heroes.Select(hero => state.Find<HeroState>(hero.Id)).OfType<HeroState>()
        .OrderBy(hero => hero != state.OwnHero()).ThenBy(hero => hero.PlayerId != ClientManager.Instance?.PlayerId);

    static IEnumerable<CreepMstData> FindBosses(GameState state) => state.Mission.Level.Nodes.Values.OfType<SpawnCreepNodeData>()
        .SelectMany(node => node.Creeps).Select(creep => state.Logic.Data.GetData<CreepMstData>(creep.CreepId))
        .OfType<CreepMstData>().Where(creep => creep.IsBoss != 0);
}

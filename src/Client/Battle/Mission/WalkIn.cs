using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Before the first level the heroes walk to their places. Those who are not to fight yet leave when they have arrived.</summary>
sealed class WalkIn
{
    const float Way = 4.2f, Speed = 4.5f;

    /// <summary>Where those walk who have no place on the field, beside the first hero.</summary>
    static readonly Vector3[] companions = [new(1.5f, 0, -1.3f), new(-1.5f, 0, -1.3f)];

    readonly List<(SceneObject Figure, Vector3 Destination, uint HeroId)> walkers = [];
    readonly Template? farewell;
    readonly BattleActors? actors;
    float left = Way;

    /// <param name="farewell">Where those vanish who leave.</param>
    public WalkIn(MapSingleton map, Template? farewell, GameState state)
    {
        this.farewell = farewell;
        actors = map.GetInChildren<BattleActors>();
        if (actors == null) return;
        var heroes = state.Logic.Heroes.Select(hero => state.Find<HeroState>(hero.Id)).OfType<HeroState>().ToLookup(hero => hero.IsUnselected);
        foreach (var hero in heroes[false]) Add(hero, hero.Position.End.OnGround(), map);
        if (walkers.Count == 0) return;
        foreach (var (hero, place) in heroes[true].Zip(companions)) Add(hero, walkers[0].Destination + place, map);
    }

    void Add(HeroState hero, Vector3 destination, MapSingleton map)
    {
        var look = actors!.Looks.Fighter(hero);
        var walker = new SceneObject("Walker", map.ModelContainer);
        walker.Transform.LocalScale = new(hero.HitRadius.ToFloat() / look.Ring);
        walker.Add<Figure>(figure => figure.Model = look.Figure);
        walker.Get<Animator>()!.Play("run");
        walkers.Add((walker, destination, hero.IsUnselected ? 0 : hero.Id));
    }

    public void Update()
    {
        bool wasWalking = left > 0;
        left = Math.Max(0, left - Speed * Time.Delta);
        foreach (var (figure, destination, hero) in walkers)
        {
            figure.Transform.LocalPosition = destination - new Vector3(0, 0, left);
            // The hero itself stands at its place already.
            ShowHero(hero, false);
            if (!wasWalking || left > 0) continue;
            if (hero == 0) Leave(figure);
            else figure.Get<Animator>()!.CrossFade("idle", 0.15f);
        }
    }

    void Leave(SceneObject walker)
    {
        walker.ActiveSelf = false;
        if (farewell?.Create(walker.Parent) is { } puff) puff.Transform.LocalPosition = walker.Transform.LocalPosition;
    }

    public void End()
    {
        foreach (var (figure, _, hero) in walkers)
        {
            figure.Destroy();
            ShowHero(hero, true);
        }
    }

    void ShowHero(uint id, bool shown) => actors!.Find(id)?.Object.ActiveSelf = shown;
}

using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Before the first level the hero walks to its place, with two others beside it who leave when it has arrived.</summary>
sealed class WalkIn
{
    const float Way = 4.2f, Speed = 4.5f;
    static readonly Vector3[] places = [Vector3.Zero, new(1.5f, 0, -1.3f), new(-1.5f, 0, -1.3f)];

    readonly List<SceneObject> walkers = [];
    readonly Template? farewell;
    readonly BattleActors? actors;
    readonly uint hero;
    SceneObject? hidden;
    readonly Vector3 destination;
    float left = Way;

    /// <param name="farewell">Where the others vanish.</param>
    public WalkIn(MapSingleton map, Template? farewell, GameState state)
    {
        this.farewell = farewell;
        actors = map.GetInChildren<BattleActors>();
        if (actors == null || state.Mission.Level.HeroStartPosition(0) is not { } start) return;
        destination = start.OnGround();
        var heroes = Companions(state);
        for (int i = 0; i < Math.Min(heroes.Count, places.Length); i++)
        {
            var look = actors.Looks.Fighter(heroes[i]);
            var walker = new SceneObject("Walker", map.ModelContainer);
            walker.Transform.LocalScale = new(heroes[i].HitRadius.ToFloat() / look.Ring);
            walker.Add<Figure>(figure => figure.Model = look.Figure);
            walker.Get<Animator>()!.Play("run");
            walkers.Add(walker);
        }
        hero = heroes[0].Id;
    }

    /// <summary>The heroes of the player, or in a battle of several players the own one and those of the others.</summary>
    static List<HeroState> Companions(GameState state)
    {
        uint own = ClientManager.Instance?.PlayerId ?? 0;
        return [.. state.Logic.Heroes.OrderBy(hero => hero.PlayerId != own).Select(hero => state.Find<HeroState>(hero.Id)).OfType<HeroState>()];
    }

    public void Update()
    {
        if (walkers.Count == 0) return;
        // The hero itself stands at its place already.
        hidden ??= actors!.Find(hero)?.Object;
        hidden?.ActiveSelf = false;
        bool wasWalking = left > 0;
        left = Math.Max(0, left - Speed * Time.Delta);
        for (int i = 0; i < walkers.Count; i++) walkers[i].Transform.LocalPosition = destination + places[i] - new Vector3(0, 0, left);
        if (!wasWalking || left > 0) return;
        walkers[0].Get<Animator>()!.CrossFade("idle", 0.15f);
        for (int i = 1; i < walkers.Count; i++) Leave(walkers[i]);
    }

    void Leave(SceneObject walker)
    {
        walker.ActiveSelf = false;
        if (farewell?.Create(walker.Parent) is { } puff) puff.Transform.LocalPosition = walker.Transform.LocalPosition;
    }

    public void End()
    {
        foreach (var walker in walkers) walker.Destroy();
        if (hidden.Alive()) hidden.ActiveSelf = true;
    }
}

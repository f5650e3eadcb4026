using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Before the first level the heroes walk to their places. Those who are not to fight yet leave when they have arrived.
/// </summary>
sealed class WalkIn
{
    const float Way = 4.2f, Speed = 4.5f, Settling = 0.15f;

    /// <summary>Where those walk who have no place on the field, beside the first hero.</summary>
    static readonly Vector3[] companions = [new(1.5f, 0, -1.3f), new(-1.5f, 0, -1.3f)];

    readonly List<(StandIn Hero, Vector3 Destination, bool Stays)> walkers = [];
    readonly BattleEffects effects;
    readonly Template? farewell;
    float left = Way;

    /// <param name="farewell">Where those vanish who leave.</param>
    public WalkIn(BattleActors actors, Template? farewell, GameState state)
    {
        (effects, this.farewell) = (actors.Effects, farewell);
        var heroes = state.Logic.Heroes.Select(hero => state.Find<HeroState>(hero.Id)).OfType<HeroState>()
            .ToLookup(hero => hero.IsUnselected);
        foreach (var hero in heroes[false]) walkers.Add((new(actors, hero, "run"), hero.Position.End.OnGround(), true));
        if (walkers.Count == 0) return;
        var first = walkers[0].Destination;
        foreach (var (hero, place) in heroes[true].Zip(companions)) walkers.Add((new(actors, hero, "run"), first + place, false));
        Move();
    }

    public void Update()
    {
        if (walkers.Count == 0) return;
        bool wasWalking = left > 0;
        left -= Speed * Time.Delta;
        if (left < -Settling * Speed)
        {
            End();
            return;
        }
        Move();
        if (!wasWalking || left > 0) return;
        foreach (var (hero, _, stays) in walkers)
            if (stays) hero.Animator.CrossFade("idle", Settling);
            else Leave(hero);
    }

    public void End()
    {
        foreach (var (hero, _, _) in walkers) hero.End();
        walkers.Clear();
    }

    void Move()
    {
        foreach (var (hero, destination, _) in walkers)
        {
            hero.HideHero();
            hero.Place = destination - new Vector3(0, 0, Math.Max(left, 0));
        }
    }

    void Leave(StandIn hero)
    {
        hero.Object.ActiveSelf = false;
        effects.Play(farewell, hero.Place);
    }
}

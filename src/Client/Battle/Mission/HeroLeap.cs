using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Between two levels the heroes on the field leap out of the picture.</summary>
sealed class HeroLeap
{
    const float Seconds = 0.6f;
    static readonly Vector3 away = new(0, 9, 8);

    readonly BattleActors actors;
    readonly Template? dust;
    readonly List<(StandIn Hero, Vector3 Ground)> leapers = [];
    float progress;

    /// <param name="dust">Where they leave the ground.</param>
    /// <param name="delay">Seconds before the leap begins.</param>
    public HeroLeap(BattleActors actors, Template? dust, GameState state, float delay)
    {
        (this.actors, this.dust, progress) = (actors, dust, -delay / Seconds);
        foreach (var player in state.Logic.Players)
        {
            if (state.Find<PlayerState>(player.Id)?.SelectedHero(state) is not { IsDead: false } hero) continue;
            var ground = actors.Find(hero.Id)?.Transform.LocalPosition ?? hero.Position.End.OnGround();
            leapers.Add((new(actors, hero, "idle"), ground));
        }
        Move();
    }

    public void Update()
    {
        if (leapers.Count == 0 || progress >= 1) return;
        foreach (var (hero, _) in leapers) hero.HideHero();
        float before = progress;
        progress = Math.Min(progress + Time.Delta / Seconds, 1);
        if (before <= 0 && progress > 0) Begin();
        Move();
    }

    public void End()
    {
        foreach (var (hero, _) in leapers) hero.End();
        leapers.Clear();
    }

    void Begin()
    {
        actors.Play("switch");
        foreach (var (hero, ground) in leapers)
        {
            hero.Animator.Play("jump", time: 0);
            actors.Effects.Play(dust, ground);
        }
    }

    void Move()
    {
        float way = MathF.Max(progress, 0);
        way *= way;
        foreach (var (hero, ground) in leapers) hero.Place = ground + away * way;
    }
}

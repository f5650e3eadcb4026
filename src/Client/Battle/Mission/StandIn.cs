using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// A hero's figure on ways that the battle knows nothing of: to the first level, and from each one to the next.
/// </summary>
sealed class StandIn
{
    readonly BattleActors actors;
    readonly uint heroId;
    SceneObject? hidden;

    public StandIn(BattleActors actors, HeroState hero, string move)
    {
        (this.actors, heroId) = (actors, hero.Id);
        var look = actors.Looks.Fighter(hero);
        Object = new SceneObject("StandIn", actors.Object);
        Object.Transform.LocalScale = new(hero.HitRadius.ToFloat() / look.Ring);
        Object.Add<Figure>(figure => figure.Model = look.Figure);
        Object.Add<PausedMoves>();
        Animator = Object.Get<Animator>()!;
        Animator.Play(move);
    }

    public SceneObject Object { get; }
    public Animator Animator { get; }
    public Vector3 Place { get => Object.Transform.LocalPosition; set => Object.Transform.LocalPosition = value; }

    /// <summary>Every frame, for the battle may show the hero only later.</summary>
    public void HideHero()
    {
        hidden ??= actors.Find(heroId)?.Object;
        hidden?.ActiveSelf = false;
    }

    /// <summary>The hero itself is seen again.</summary>
    public void End()
    {
        if (!Object.Destroyed) Object.Destroy();
        if (hidden.Alive()) hidden.ActiveSelf = true;
    }
}

/// <summary>Lets a figure that the battle doesn't move stand still while the battle does.</summary>
[Needs(typeof(Animator))]
sealed class PausedMoves : Component
{
    protected override void Update() => Get<Animator>()!.Speed = ClientManager.Instance is { IsPaused: true } ? 0 : 1;
}

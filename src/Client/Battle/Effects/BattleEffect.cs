using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// One showing of an effect: particles, marks, sounds and shakes that an artist put into one template. It goes back to where it
/// came from when all of it is over.
/// </summary>
public sealed class BattleEffect : Component
{
    /// <summary>How much nearer to the camera than the middle of a figure all of it is.</summary>
    const float BodyDepth = 0.75f;

    /// <summary>What lies on the ground must not lie in it.</summary>
    static readonly Vector3 OverGround = new(0, 0.03f, 0);

    readonly List<Particles> particles = [];
    readonly List<Animator> animators = [];
    readonly List<Component> solids = [];
    BattleEffects home = null!;
    Transform? followed;
    float length, fading, left, depth;

    internal Template Template { get; private set; } = null!;

    internal void Prepare(BattleEffects effects, Template template)
    {
        (home, Template) = (effects, template);
        Object.GetAll(particles, inactive: true);
        Object.GetAll(animators, inactive: true);
        Object.GetAll(solids, inactive: true);
        solids.RemoveAll(static part => part is not (Scenery or Flat) or Particles);
        foreach (var one in particles)
        {
            length = Math.Max(length, one.Loop ? float.PositiveInfinity : one.Duration + one.Life.Y);
            fading = Math.Max(fading, one.Life.Y);
        }
        foreach (var animator in animators)
            foreach (var clip in animator.Clips) length = Math.Max(length, clip.Loop ? float.PositiveInfinity : clip.Length);
        if (length == 0) length = 0.1f;
    }

    /// <param name="opening">Degrees of the fan to which everything on the ground keeps.</param>
    internal void Begin(Transform? leader, float opening)
    {
        (followed, left, IsBehindHero) = (leader, length, false);
        // On the body or head of a unit it would be hidden inside the figure.
        depth = leader?.Object.Get<UnitController>() is null ? BodyDepth * Transform.LocalScale.X : 0;
        Follow();
        foreach (var one in particles) (one.Opening, one.RateScale) = (opening, 1);
        foreach (var part in solids)
            if (part is Swoosh swoosh && opening < 360) swoosh.Degrees = opening;
        foreach (var part in solids) part.Enabled = true;
        Object.ActiveSelf = true;
    }

    /// <summary>The player's hero is seen before all of it. This holds for one showing.</summary>
    public bool IsBehindHero
    {
        set
        {
            foreach (var one in particles) one.Behind = value;
            foreach (var part in solids)
                if (part is Flat flat) flat.Behind = value;
        }
    }

    /// <summary>It won't end by itself.</summary>
    public bool IsLasting => float.IsPositiveInfinity(left);

    /// <summary>
    /// Keeps the effect until it is ended, however short it is. Whoever is going to end it has to: otherwise it may show
    /// something else by then.
    /// </summary>
    public BattleEffect Hold()
    {
        left = float.PositiveInfinity;
        return this;
    }

    internal void MoveTo(Vector3 place) => Transform.LocalPosition = place + OverGround;

    /// <summary>Lets nothing more come; what is in the air ends in its own time.</summary>
    public void End()
    {
        if (!Running || left <= fading) return;
        foreach (var one in particles) one.Stop();
        foreach (var part in solids) part.Enabled = false;
        (left, followed) = (fading, null);
    }

    /// <summary>Makes more or less of what comes all the time, as for a status that was applied several times.</summary>
    public void SetStrength(float strength)
    {
        foreach (var one in particles) one.RateScale = strength;
    }

    internal void Pause(bool paused)
    {
        foreach (var animator in animators) animator.Speed = paused ? 0 : 1;
        foreach (var one in particles)
        {
            if (paused) one.Pause();
            else if (one.Paused) one.Play();
        }
    }

    protected override void LateUpdate()
    {
        if (home.IsPaused) return;
        Follow();
        left -= Time.Delta;
        if (left <= 0) home.TakeBack(this);
    }

    void Follow()
    {
        if (!followed.Alive()) return;
        var place = followed.Position + OverGround;
        Transform.Position = depth > 0 && MapSingleton.Instance is { } map
            ? place - map.GameplayCamera.Transform.Forward * depth : place;
    }
}

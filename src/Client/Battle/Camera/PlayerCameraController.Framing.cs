using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Keeping a foe in the picture: the camera leans towards it, and sees more the farther away it is.</summary>
public sealed partial class PlayerCameraController
{
    /// <summary>How far above its feet a foe's head is seen, by the radius of its body.</summary>
    const float HeadAbove = 2;

    const float CloseFoe = 4, FarFoe = 9;

    /// <summary>For so many steps a fallen foe counts as the one of the last blow.</summary>
    const uint StepsSinceFall = 10;

    /// <summary>For so many seconds one sees the last foe fall.</summary>
    const float FallSeconds = 1.5f;

    /// <summary>How near the hero is seen then, and how far below the middle of the picture: words stand above.</summary>
    const float DistanceForOutcome = 0.8f, BelowWords = 1.3f;

    uint target;
    (Vector3 Place, uint Step) lastFoe;
    Vector3? lastBlow;
    float sinceEnd;

    public bool EnableFraming { get; set; } = true;

    /// <summary>From this distance on the foe doesn't draw the camera.</summary>
    public float MinDistanceFraming { get; set; } = 200;

    /// <summary>The hero's share in the middle of the picture while the foe is close.</summary>
    public float BaseHeroWeight { get; set; } = 0.8f;

    /// <summary>
    /// How much farther back than usual the camera stands while it keeps a foe in the picture: a close one, and a far one.
    /// </summary>
    public Vector2 DistanceForFoe { get; set; } = Vector2.One;

    /// <summary>Lets the foe change the field of view.</summary>
    public bool EnableFOV { get; set; }

    /// <summary>Fields of view in degrees for a foe close by, without one, and from <see cref="MinDistanceFOV"/> on.</summary>
    public Vector3 FieldOfViewPortrait { get; set; } = new(35, 45, 55);
    public Vector3 FieldOfViewLandscape { get; set; } = new(35, 45, 55);
    public float MinDistanceFOV { get; set; } = 100;
    public float FovSmoothTime { get; set; } = 1;

    Vector3 FieldsOfView => IsPortrait ? FieldOfViewPortrait : FieldOfViewLandscape;
    public float DefaultFieldOfView => FieldsOfView.Y;

    /// <summary>Keeps a foe in the picture until it is gone; 0 for none.</summary>
    public void SetTarget(uint objectId) => target = objectId;

    float DesiredDistance(Vector3 hero, GameState state)
    {
        if (FramedFoe(state) is not { } foe) return 1;
        float distance = Vector3.Distance(hero, foe.Position.End.OnGround());
        return float.Lerp(DistanceForFoe.X, DistanceForFoe.Y, Math.Clamp((distance - CloseFoe) / (FarFoe - CloseFoe), 0, 1));
    }

    Vector3 DesiredCenter(Vector3 hero, GameState state, float fraction)
    {
        if (!EnableFraming || FramedFoe(state) is not { } foe) return hero;
        var place = foe.Position.OnGround(fraction);
        lastFoe = (place, state.Tag);
        // What is tall reaches far up in the picture.
        float radius = foe.HitRadius.ToFloat();
        var center = Vector3.Lerp(hero, place + new Vector3(0, 0, radius * HeadAbove), FoeWeight(Vector3.Distance(hero, place)));
        // Its feet stay above the controls, also where it stands before the hero.
        return center with { Z = Math.Min(center.Z, place.Z - radius + Reach.W) };
    }

    /// <summary>A foe's share in the middle of the picture.</summary>
    internal float FoeWeight(float distance) => (1 - BaseHeroWeight) * (1 - Math.Clamp(distance / MinDistanceFraming, 0, 1));

    float DesiredFieldOfView(Vector3 hero, GameState state)
    {
        if (!EnableFOV || FramedFoe(state) is not { } foe) return DefaultFieldOfView;
        return FieldOfViewFor(Vector3.Distance(hero, foe.Position.End.OnGround()));
    }

    /// <summary>What a foe at this distance asks for.</summary>
    internal float FieldOfViewFor(float distance) =>
        float.Lerp(FieldsOfView.X, FieldsOfView.Z, Math.Clamp(distance / MinDistanceFOV, 0, 1));

    /// <summary>Where the foe fell that was in the picture until the battle was decided.</summary>
    Vector3? FindLastBlow(GameState state) => state.Tag <= lastFoe.Step + StepsSinceFall ? lastFoe.Place : null;

    /// <summary>
    /// First at the fallen foe, then from nearer at the hero. Time runs slowly at first, but not for the camera.
    /// </summary>
    void ShowOutcome(Vector3 hero)
    {
        sinceEnd += Time.UnscaledDelta;
        bool watchesFoe = lastBlow != null && sinceEnd < FallSeconds;
        if (!watchesFoe) distanceForFoe =
            Smooth.Damp(distanceForFoe, DistanceForOutcome, ref distanceVelocity, SmoothTime, Time.UnscaledDelta);
        var center = watchesFoe ? lastBlow!.Value : hero + new Vector3(0, 0, BelowWords);
        Transform.LocalPosition =
            Smooth.Damp(Transform.LocalPosition, center + Offset, ref velocity, SmoothTime, Time.UnscaledDelta);
    }

    CreepState? FramedFoe(GameState state)
    {
        if (target == 0) return null;
        if (state.Find(target) is CreepState { IsDead: false, Ended: false } foe) return foe;
        target = 0;
        return null;
    }
}

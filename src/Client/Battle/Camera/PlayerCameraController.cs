using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Moves the battle's camera after the hero that the player steers.</summary>
public sealed partial class PlayerCameraController : Component, IBattleView
{
    /// <summary>Half the height of the part of the picture that stays on the field, at distance 1.</summary>
    const float CoreSlope = 0.08748866f;

    [Child] readonly Camera gameplayCamera = null!;

    LevelPhase phase;
    Vector3 velocity;
    float fovVelocity, distanceVelocity, distanceForFoe = 1;

    /// <summary>Where the camera stands, seen from the hero: in an upright window and in a lying one.</summary>
    public Vector3 OffsetPortrait { get; set; }
    public Vector3 OffsetLandscape { get; set; }

    /// <summary>Multiplies both.</summary>
    public float Distance { get; set; } = 1;

    /// <summary>Moves the picture away from its usual place, as in an introduction.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>How far the middle of the picture may leave the field: to the sides, and to both ends.</summary>
    public Vector2 BuffPortrait { get; set; }
    public Vector2 BuffLandscape { get; set; }

    /// <summary>The height at which that is measured.</summary>
    public float TargetHeight { get; set; } = 2;

    /// <summary>
    /// How far the hero may be from the middle of the picture, to the sides, up, down, and down while a foe needs room above:
    /// never under the thumbs, wherever field and foes draw the camera.
    /// </summary>
    public Vector4 ReachPortrait { get; set; } = new(float.MaxValue);
    public Vector4 ReachLandscape { get; set; } = new(float.MaxValue);

    /// <summary>Seconds that the camera takes to follow.</summary>
    public float SmoothTime { get; set; } = 0.3f;

    /// <summary>Seconds in place of the usual ones, while an action wants the camera closer to its hero.</summary>
    public float? TempSmoothTime { get; set; }

    /// <summary>Off, something else moves the camera.</summary>
    public bool EnableUpdatePerFrame { get; set; } = true;

    static bool IsPortrait => Interface.Current.IsUpright;

    Vector3 Offset => (IsPortrait ? OffsetPortrait : OffsetLandscape) * (Distance * distanceForFoe);

    Vector4 Reach => IsPortrait ? ReachPortrait : ReachLandscape;

    void IBattleView.OnPhase(LevelPhase phase, GameState state)
    {
        this.phase = phase;
        if (phase == LevelPhase.Finished) (lastBlow, sinceEnd) = (FindLastBlow(state), 0);
        if (phase != LevelPhase.Intro || Get<Animator>() is not { } animator) return;
        animator.Play("CameraIntro", time: 0);
        animator.Evaluate(0);
    }

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (!EnableUpdatePerFrame || state.OwnHero() is not { } hero) return;
        if (phase == LevelPhase.Finished) ShowOutcome(hero.Position.OnGround(fraction));
        if (phase is LevelPhase.Finished or LevelPhase.Transition) return;
        SetTarget(BossWatch.Find(state)?.Id ?? 0);
        // Heroes take their places at once.
        var place = hero.Position.OnGround(phase == LevelPhase.Intro ? 1 : fraction);
        if (phase == LevelPhase.Intro)
        {
            distanceForFoe = DesiredDistance(place, state);
            velocity = default;
            Transform.LocalPosition = Goal(place, state, fraction);
            return;
        }
        distanceForFoe = Smooth.Damp(distanceForFoe, DesiredDistance(place, state), ref distanceVelocity,
            FovSmoothTime, Time.Delta);
        Transform.LocalPosition = Smooth.Damp(Transform.LocalPosition, Goal(place, state, fraction), ref velocity,
            TempSmoothTime ?? SmoothTime, Time.Delta);
        if (!gameplayCamera.Object.IsTweening() && BattleInputManager.Instance?.IsMoving != true)
            gameplayCamera.FieldOfView = Smooth.Damp(gameplayCamera.FieldOfView, DesiredFieldOfView(place, state),
                ref fovVelocity, FovSmoothTime, Time.Delta);
    }

    Vector3 Goal(Vector3 hero, GameState state, float fraction)
    {
        var center = DesiredCenter(hero, state, fraction);
        var (way, reach) = (center + Correction(center, state.Mission.Map.Size) - hero, Reach);
        var kept = new Vector3(Math.Clamp(way.X, -reach.X, reach.X), 0,
            Math.Clamp(way.Z, -reach.Y, target == 0 ? reach.Z : reach.W));
        return hero + kept + Shift + Offset;
    }

    /// <summary>How far the camera must stay back, so that the middle of its picture stays on the field.</summary>
    Vector3 Correction(Vector3 center, FVector field)
    {
        var buff = IsPortrait ? BuffPortrait : BuffLandscape;
        float height = Offset.Y - TargetHeight, tilt = MathF.Atan2(Offset.Y, -Offset.Z);
        float core = MathF.Atan(CoreSlope), middle = Offset.Y / MathF.Tan(tilt);
        float side = height / MathF.Sin(tilt) * CoreSlope * gameplayCamera.Aspect;
        float top = height / MathF.Tan(tilt - core) - middle, bottom = middle - height / MathF.Tan(tilt + core);
        float halfWidth = field.x.ToFloat() / 2 + buff.X, halfDepth = field.y.ToFloat() / 2 + buff.Y;
        return new(Excess(center.X, side, side, halfWidth), 0, Excess(center.Z, bottom, top, halfDepth));
    }

    /// <summary>The way back into the range for something that reaches this far down and up from a place.</summary>
    internal static float Excess(float place, float down, float up, float half) =>
        place + up > half ? half - place - up : place - down < -half ? down - half - place : 0;
}

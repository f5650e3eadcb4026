using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Moves the battle's camera after the hero that the player steers.</summary>
public sealed partial class PlayerCameraController : Component, IBattleView
{
    /// <summary>Half the height of the part of the picture that stays on the field, at distance 1.</summary>
    const float CoreSlope = 0.08748866f;

    [Child] readonly Camera gameplayCamera = null!;

    Vector3 velocity;
    float fovVelocity;
    bool isIntroduction;

    /// <summary>Where the camera stands, seen from the hero: in an upright window and in a lying one.</summary>
    public Vector3 OffsetPortrait { get; set; }
    public Vector3 OffsetLandscape { get; set; }

    /// <summary>Multiplies both.</summary>
    public float Distance { get; set; } = 1;

    /// <summary>How far the middle of the picture may leave the field: to the sides, and to both ends.</summary>
    public Vector2 BuffPortrait { get; set; }
    public Vector2 BuffLandscape { get; set; }

    /// <summary>The height at which that is measured.</summary>
    public float TargetHeight { get; set; } = 2;

    /// <summary>Seconds that the camera takes to follow.</summary>
    public float SmoothTime { get; set; } = 0.3f;

    /// <summary>Seconds in place of the usual ones, while an action wants the camera closer to its hero.</summary>
    public float? TempSmoothTime { get; set; }

    /// <summary>Off, something else moves the camera.</summary>
    public bool EnableUpdatePerFrame { get; set; } = true;

    static bool IsPortrait => ClientManager.Instance?.IsPortrait == true;

    Vector3 Offset => (IsPortrait ? OffsetPortrait : OffsetLandscape) * Distance;

    void IBattleView.OnPhase(LevelPhase phase, GameState state)
    {
        isIntroduction = phase == LevelPhase.Intro;
        if (isIntroduction && state.Mission.IsFirstLevel) Get<Animator>()?.Play("CameraIntro", time: 0);
    }

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (!EnableUpdatePerFrame || Hero(state) is not { } hero) return;
        if (isIntroduction) JumpTo(hero, state);
        if (!state.Mission.IsLevelRunning) return;
        var place = hero.Position.OnGround(fraction);
        var target = Goal(place, state, fraction);
        Transform.LocalPosition = Smooth.Damp(Transform.LocalPosition, target, ref velocity, TempSmoothTime ?? SmoothTime, Time.Delta);
        if (!gameplayCamera.Object.IsTweening())
            gameplayCamera.FieldOfView = Smooth.Damp(gameplayCamera.FieldOfView, DesiredFieldOfView(place, state), ref fovVelocity, FovSmoothTime, Time.Delta);
    }

    void JumpTo(HeroState hero, GameState state)
    {
        velocity = default;
        Transform.LocalPosition = Goal(hero.Position.End.OnGround(), state, 1);
    }

    static HeroState? Hero(GameState state) =>
        state.Find<PlayerState>(ClientManager.Instance?.PlayerId ?? 0)?.SelectedHero(state);

    Vector3 Goal(Vector3 hero, GameState state, float fraction) => DesiredCenter(hero, state, fraction) + Offset + Correction(hero, state.Mission.Map.Size);

    /// <summary>How far the camera must stay back, so that the middle of its picture stays on the field.</summary>
    Vector3 Correction(Vector3 hero, FVector field)
    {
        var buff = IsPortrait ? BuffPortrait : BuffLandscape;
        float height = Offset.Y - TargetHeight, tilt = MathF.Atan2(Offset.Y, -Offset.Z);
        float core = MathF.Atan(CoreSlope), middle = Offset.Y / MathF.Tan(tilt);
        float side = height / MathF.Sin(tilt) * CoreSlope * gameplayCamera.Aspect;
        float top = height / MathF.Tan(tilt - core) - middle, bottom = middle - height / MathF.Tan(tilt + core);
        float halfWidth = field.x.ToFloat() / 2 + buff.X, halfDepth = field.y.ToFloat() / 2 + buff.Y;
        return new(Excess(hero.X, side, side, halfWidth), 0, Excess(hero.Z, bottom, top, halfDepth));
    }

    /// <summary>The way back into the range for something that reaches this far down and up from a place.</summary>
    internal static float Excess(float place, float down, float up, float half) =>
        place + up > half ? half - place - up : place - down < -half ? down - half - place : 0;
}

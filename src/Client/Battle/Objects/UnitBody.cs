using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// How a figure stands in the world, whatever move it shows: its turn, its lean, its size, and how much of it is seen.
/// </summary>
/// <param name="hold">Goes up and down with the figure.</param>
sealed class UnitBody(SceneObject rotationTransform, Figure model, Transform hold)
{
    const float VanishSeconds = 0.12f, ReturnSeconds = 0.2f;

    readonly BodyWeight weight = new();
    float vanished;

    public HitReaction Reaction { get; } = new(model);

    /// <summary>Against a common figure.</summary>
    public float Scale { get; private set; } = 1;

    public bool IsGone => vanished >= 1;

    public Vector3 Back => Vector3.Transform(-Vector3.UnitZ, Facing);

    Quaternion Facing
    {
        get => rotationTransform.Transform.LocalRotation;
        set => rotationTransform.Transform.LocalRotation = value;
    }

    public void Begin(FigureModel? figure, float scale, Vector3 direction)
    {
        (model.Model, Scale, vanished) = (figure, scale, 0);
        // It may have been used before, and still lie where that one fell.
        figure?.Stance.CopyTo(model.Pose);
        weight.Clear();
        Reaction.Clear();
        Turn(direction, float.PositiveInfinity);
        Pose(default, default);
    }

    /// <summary>Lets the figure vanish or come back, bit by bit.</summary>
    /// <param name="wanted">From whole (0) to gone (1).</param>
    public void Fade(float wanted)
    {
        vanished = Math.Clamp(wanted, vanished - Time.Delta / ReturnSeconds, vanished + Time.Delta / VanishSeconds);
        model.Dissolve = vanished;
    }

    /// <param name="degrees">The farthest that it turns.</param>
    public void Turn(Vector3 direction, float degrees)
    {
        if (direction == default) return;
        var wanted = Angles.Look(direction, Vector3.UnitY);
        float away = 2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(Facing, wanted)), 1)) * 180 / MathF.PI;
        Facing = away <= degrees ? wanted : Quaternion.Slerp(Facing, wanted, degrees / away);
    }

    /// <summary>Large figures are heavy: they lean less, so that their feet or hem stay on the ground.</summary>
    float Weight => MathF.Pow(Math.Max(Scale * (model.Model?.Size ?? 1), 1), 2);

    /// <param name="push">Where the figure is pressed to, in degrees.</param>
    /// <param name="offset">From the unit's place.</param>
    /// <param name="size">Against its usual one.</param>
    public void Pose(Vector3 push, Vector3 offset, float size = 1)
    {
        weight.Advance((push + Reaction.Push) / Weight, offset.Y, Time.Delta);
        var back = Quaternion.Conjugate(Facing);
        hold.LocalPosition = new(0, offset.Y, 0);
        model.Transform.LocalPosition = Vector3.Transform(offset, back);
        model.Transform.LocalRotation = back * weight.Lean * Facing;
        model.Transform.LocalScale = weight.Shape * (Scale * size);
    }
}

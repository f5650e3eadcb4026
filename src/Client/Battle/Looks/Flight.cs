namespace Vorsk.Client;

/// <summary>
/// How high a thing flies. It stands on the outermost object of the thing's template; without it the thing flies level.
/// </summary>
public sealed class Flight : Component
{
    /// <summary>Height over the ground where it leaves its shooter.</summary>
    public float ReleaseHeight { get; set; } = 0.8f;
    /// <summary>The part of its target that it flies to.</summary>
    public MODEL_HIT_BOX HitBox { get; set; } = MODEL_HIT_BOX.BODY;

    /// <summary>Added over the whole way.</summary>
    public Curve? HeightCurve { get; set; }

    /// <summary>
    /// At this distance the curve has its full height; the farther from it, the more the greatest multiplier counts. 0 for
    /// everywhere.
    /// </summary>
    public float IdealDistance { get; set; }
    public float MinDistance { get; set; }
    public float MaxDistance { get; set; } = 100;
    public float MaxMultiplier { get; set; } = 1;

    /// <summary>It doesn't turn to where it flies.</summary>
    public bool IgnoreLookAtDirection { get; set; }

    /// <summary>Turns about its own way, in degrees a second.</summary>
    public float Spin { get; set; }

    /// <param name="progress">How much of the way is behind it.</param>
    /// <param name="aim">Height of what it flies to.</param>
    /// <param name="distance">The whole way.</param>
    public float HeightAt(float progress, float aim, float distance)
    {
        float height = ReleaseHeight + (aim - ReleaseHeight) * progress;
        return HeightCurve is { Keys: [var first, ..] } curve
            ? height + curve.At(first.Time + curve.Length * progress) * Multiplier(distance) : height;
    }

    float Multiplier(float distance)
    {
        if (IdealDistance <= 0) return 1;
        if (distance < MinDistance || distance > MaxDistance) return MaxMultiplier;
        return MaxMultiplier + (1 - MathF.Abs(distance - IdealDistance) / IdealDistance) * (1 - MaxMultiplier);
    }
}

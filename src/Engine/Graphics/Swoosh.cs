using System.Numerics;

namespace Vorsk.Engine;

/// <summary>The trace of a blade that sweeps through a fan, from the left to the right of its object. Its tail fades.</summary>
public sealed class Swoosh : Flat
{
    const int Steps = 20;

    public float Radius { get; set; } = 1;
    /// <summary>The whole opening of the fan.</summary>
    public float Degrees { get; set; } = 100;
    /// <summary>From right to left.</summary>
    public bool Backwards { get; set; }
    /// <summary>How far the blade has come; at 1 the tail is gone too.</summary>
    public float Progress { get; set; }
    /// <summary>Breadth at its head, as a share of the radius.</summary>
    public float Breadth { get; set; } = 0.45f;
    public Color Color { get; set; } = Color.White;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        if (Progress is <= 0 or >= 1) return;
        float head = Math.Min(Progress * 2, 1), tail = Math.Max(Progress * 2 - 1, 0);
        var (inner, outer) = Across(tail, 0);
        var color = Color.Clear;
        for (int i = 1; i <= Steps; i++)
        {
            float strength = (float)i / Steps;
            var (nextInner, nextOuter) = Across(float.Lerp(tail, head, strength), strength);
            var next = Color.Faded(strength * strength);
            batch.Quad(inner, outer, nextOuter, nextInner, color, next);
            (inner, outer, color) = (nextInner, nextOuter, next);
        }
    }

    /// <summary>Both edges of the trace at a part of the way.</summary>
    (Vector3 Inner, Vector3 Outer) Across(float way, float strength)
    {
        var (sin, cos) = MathF.SinCos((way - 0.5f) * (Backwards ? -Degrees : Degrees) * MathF.PI / 180);
        var outer = new Vector3(sin, 0, cos) * Radius;
        return (Transform.ToWorld(outer * (1 - Breadth * strength)), Transform.ToWorld(outer));
    }
}

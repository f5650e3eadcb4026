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
        var pen = new GroundPen(batch, Transform, 0);
        float head = Math.Min(Progress * 2, 1), tail = Math.Max(Progress * 2 - 1, 0);
        for (int i = 0; i < Steps; i++)
        {
            float from = float.Lerp(tail, head, (float)i / Steps), to = float.Lerp(tail, head, (i + 1f) / Steps), strength = (i + 1f) / Steps;
            pen.Sector(Radius * (1 - Breadth * strength), Radius, Angle(from), Angle(to), 1, Color.Faded(strength * strength));
        }
    }

    float Angle(float share) => (share - 0.5f) * (Backwards ? -Degrees : Degrees);
}

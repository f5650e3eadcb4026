using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Rays of two colours around a point, brighter in the middle; the ground of a triumph. It faces forwards.</summary>
public sealed class Sunburst : Flat
{
    public float Radius { get; set; } = 10;
    public int Rays { get; set; } = 16;
    public Color Middle { get; set; } = Color.White;
    public Color Edge { get; set; } = Color.Black;

    /// <summary>What lies over every second ray.</summary>
    public Color Ray { get; set; } = Color.White;

    /// <summary>Degrees in a second.</summary>
    public float Spin { get; set; } = 4;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        float start = (float)(Scene.Clock.UnscaledNow * Spin % 360) * MathF.PI / 180, step = MathF.PI / Rays;
        var middle = Transform.Position;
        for (int i = 0; i < Rays * 2; i++)
        {
            Vector3 a = Rim(start + i * step), b = Rim(start + (i + 1) * step);
            batch.Triangle(middle, a, b, Middle, Edge, Edge);
            if (i % 2 == 0) batch.Triangle(middle, a, b, Ray with { A = Ray.A / 2 }, Ray, Ray);
        }

        Vector3 Rim(float angle) => Transform.ToWorld(new(MathF.Cos(angle) * Radius, MathF.Sin(angle) * Radius, 0));
    }
}

using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A painted sky: colours in bands from the horizon up, a sun of three flat discs, and clouds.</summary>
[Authored]
public sealed class Sky : Asset
{
    /// <summary>Four colours from the zenith down to the horizon.</summary>
    public Color Zenith { get; set; } = Color.Parse("#4B6CB0");
    public Color High { get; set; } = Color.Parse("#9C86C4");
    public Color Low { get; set; } = Color.Parse("#F4A98B");
    public Color Horizon { get; set; } = Color.Parse("#FFD9A3");
    /// <summary>Degrees to the right and up.</summary>
    public Vector2 Sun { get; set; } = new(12, 6);
    public Color SunColor { get; set; } = Color.Parse("#FFE9C4");
    /// <summary>Degrees of the innermost disc; 0 for no sun.</summary>
    public float SunSize { get; set; } = 3;
    public Color CloudColor { get; set; } = Color.Parse("#C9A6D6");
    public List<Cloud> Clouds { get; set; } = [];
    /// <summary>Degrees by which sun and clouds are turned to the right.</summary>
    public float Rotation { get; set; }

    /// <summary>Draws in the coordinates of the picture, -1 to 1.</summary>
    internal void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        ReadOnlySpan<(float Up, Color Color)> bands =
            [(-90, Horizon), (0, Horizon), (2.5f, Low), (9, High), (20, Zenith), (90, Zenith)];
        var forward = camera.Transform.Forward;
        float pitch = MathF.Asin(Math.Clamp(forward.Y, -1, 1)) * 180 / MathF.PI;
        for (int i = 1; i < bands.Length; i++)
        {
            float low = Height(bands[i - 1].Up - pitch, camera), high = Height(bands[i].Up - pitch, camera);
            if (high > -1 && low < 1)
                batch.Quad(new(-1, low, 0), new(1, low, 0), new(1, high, 0), new(-1, high, 0),
                    bands[i - 1].Color, bands[i].Color);
        }
        var disc = sprites["disc"];
        for (int i = 2; i >= 0 && SunSize > 0; i--)
            Place(batch, camera, disc, Sun, new Vector2(SunSize * (1 + i * 0.8f)), SunColor.Faded(i == 0 ? 1 : 0.22f));
        foreach (var cloud in Clouds)
        {
            var pill = sprites["pill"];
            Place(batch, camera, pill, cloud.At, new(cloud.Width, cloud.Width * 0.16f), CloudColor.Faded(0.75f));
            Place(batch, camera, pill, cloud.At + new Vector2(cloud.Lean * cloud.Width, cloud.Width * 0.2f),
                new(cloud.Width * 0.55f, cloud.Width * 0.14f), CloudColor.Faded(0.75f));
        }
    }

    /// <summary>Far above or below the picture's middle, directions crowd at infinity.</summary>
    static float Height(float degrees, Camera camera) =>
        MathF.Tan(Math.Clamp(degrees, -80, 80) * MathF.PI / 180) / camera.Slope;

    void Place(FlatBatch batch, Camera camera, SpriteArea sprite, Vector2 at, Vector2 size, Color color)
    {
        var direction = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(new(-at.Y, at.X + Rotation, 0)));
        var clip = Vector4.Transform(new Vector4(direction, 0), camera.ViewProjection);
        if (clip.W <= 0) return;
        float unit = MathF.PI / 180 / camera.Slope;
        batch.Sprite(sprite, new Vector3(clip.X, clip.Y, 0) / clip.W, new(size.X * unit / camera.Aspect, 0, 0),
            new(0, size.Y * unit, 0), color);
    }
}

[Authored]
public sealed class Cloud
{
    /// <summary>Degrees to the right and up.</summary>
    public Vector2 At { get; set; }
    /// <summary>Degrees from its middle to its end.</summary>
    public float Width { get; set; } = 8;
    /// <summary>How far its upper half stands to the side.</summary>
    public float Lean { get; set; } = -0.2f;
}

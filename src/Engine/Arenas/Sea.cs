using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Water to the horizon in bands that grow paler with the distance, with glints near by.</summary>
public sealed class Sea : Flat
{
    const int Bands = 14;
    const float Side = 400, Near = -60;
    readonly List<(Vector3 At, Vector2 Size)> glints = [];

    public Color Color { get; set; } = Color.Parse("#3C8C9C");
    public Color Haze { get; set; } = Color.Parse("#86B4C6");
    /// <summary>Distance at which it is palest.</summary>
    public float Far { get; set; } = 90;
    public Color Glint { get; set; } = Color.Parse("#66B7B8");
    public int Glints { get; set; } = 60;
    public int Seed { get; set; } = 4;

    internal override bool OnGround => true;

    protected override void Created()
    {
        Order -= 1000;
        var random = new Scatter(Seed);
        for (int i = 0; i < Glints; i++)
            glints.Add((new(random.Between(-32, 32), 0.01f, random.Between(-14, 30)),
                new(random.Between(0.25f, 1.5f), random.Between(0.025f, 0.05f))));
    }

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        var middle = Transform.Position;
        float near = Near;
        for (int i = 0; i <= Bands; i++)
        {
            float t = (float)i / Bands, far = i == Bands ? Side : Far * (i + 1) / Bands;
            // Half of the change comes in steps.
            float smooth = t * t * (3 - 2 * t), stepped = MathF.Floor(smooth * 7) / 7;
            var color = Color.Lerp(Color, Haze, float.Lerp(smooth, stepped, 0.6f) * 0.72f);
            batch.Quad(middle + new Vector3(-Side, 0, near), middle + new Vector3(Side, 0, near),
                middle + new Vector3(Side, 0, far), middle + new Vector3(-Side, 0, far), color);
            near = far;
        }
        foreach (var (at, size) in glints)
            batch.Quad(middle + at + new Vector3(-size.X, 0, -size.Y), middle + at + new Vector3(size.X, 0, -size.Y),
                middle + at + new Vector3(size.X, 0, size.Y), middle + at + new Vector3(-size.X, 0, size.Y), Glint);
    }
}

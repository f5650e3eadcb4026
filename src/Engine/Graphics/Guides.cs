using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Lines and discs that a tool draws anew in every frame.</summary>
public sealed class Guides : Flat
{
    const int Corners = 48;
    readonly List<(Vector3 From, Vector3 To, Color Color)> lines = [];
    readonly List<(Vector3 Centre, float Radius, Color Color)> discs = [];

    /// <summary>Breadth of the lines.</summary>
    public float Width { get; set; } = 0.08f;

    public void Clear()
    {
        lines.Clear();
        discs.Clear();
    }

    public void Line(Vector3 from, Vector3 to, Color color) => lines.Add((from, to, color));

    /// <summary>Lines from corner to corner, and from the last one back to the first.</summary>
    public void Loop(IReadOnlyList<Vector3> corners, Color color)
    {
        for (int i = 0; i < corners.Count; i++) Line(corners[i], corners[(i + 1) % corners.Count], color);
    }

    /// <summary>Lies level.</summary>
    public void Circle(Vector3 centre, float radius, Color color)
    {
        var last = centre + new Vector3(radius, 0, 0);
        for (int i = 1; i <= Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            var next = centre + new Vector3(cos, 0, sin) * radius;
            Line(last, next, color);
            last = next;
        }
    }

    /// <summary>Faces the camera, as a ball does.</summary>
    public void Disc(Vector3 centre, float radius, Color color) => discs.Add((centre, radius, color));

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        foreach (var (centre, radius, color) in discs)
            batch.Sprite(sprites["disc"], centre, camera.Transform.Right * radius, camera.Transform.Up * radius, color);
        foreach (var (from, to, color) in lines)
        {
            var side = Vector3.Cross(to - from, camera.Transform.Forward);
            if (side.LengthSquared() < 1e-12f) continue;
            side = Vector3.Normalize(side) * (Width / 2);
            batch.Quad(from - side, from + side, to + side, to - side, color);
        }
    }
}

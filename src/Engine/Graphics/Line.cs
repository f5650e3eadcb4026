using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A ribbon through points that always shows its flat side to the camera. With a core it looks like a beam of light.
/// </summary>
public sealed class Line : Flat
{
    readonly List<Vector3> points = [];

    public float Width { get; set; } = 0.1f;
    /// <summary>Breadth at the last point; as wide as at the first if left out.</summary>
    public float? EndWidth { get; set; }
    public Color Color { get; set; } = Color.White;
    public Color? EndColor { get; set; }
    /// <summary>A narrower ribbon on top.</summary>
    public Color Core { get; set; } = Color.Clear;
    /// <summary>Points are given in the object's own space.</summary>
    public bool Local { get; set; }
    /// <summary>Lies on the ground instead of facing the camera.</summary>
    public bool Lying { get; set; }
    public bool Closed { get; set; }

    public List<Vector3> Points
    {
        get => points;
        set
        {
            points.Clear();
            points.AddRange(value);
        }
    }

    internal override bool OnGround => Lying;

    public void Set(Vector3 from, Vector3 to)
    {
        points.Clear();
        points.Add(from);
        points.Add(to);
    }

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        Draw(batch, camera, 1, Color, EndColor ?? Color);
        if (Core.A > 0) Draw(batch, camera, 0.4f, Core, Core);
    }

    void Draw(FlatBatch batch, Camera camera, float share, Color from, Color to)
    {
        int count = points.Count;
        if (count < 2) return;
        int pieces = Closed ? count : count - 1;
        float end = EndWidth ?? Width;
        for (int i = 0; i < pieces; i++)
        {
            var (a, b) = (At(i), At(i + 1));
            Vector3 sideA = Side(i, camera), sideB = Side(i + 1, camera);
            float t = (float)i / pieces, next = (i + 1f) / pieces;
            sideA *= float.Lerp(Width, end, t) * share / 2;
            sideB *= float.Lerp(Width, end, next) * share / 2;
            batch.Quad(a - sideA, a + sideA, b + sideB, b - sideB, Color.Lerp(from, to, t), Color.Lerp(from, to, next));
        }
    }

    Vector3 At(int index)
    {
        var point = points[(index + points.Count) % points.Count];
        return Local ? Transform.ToWorld(point) : point;
    }

    /// <summary>Across the ribbon at a point, so that neighbouring pieces meet.</summary>
    Vector3 Side(int index, Camera camera)
    {
        int before = Closed ? index - 1 : Math.Max(index - 1, 0), after = Closed
            ? index + 1 : Math.Min(index + 1, points.Count - 1);
        var across = Vector3.Cross(At(after) - At(before), Lying ? Vector3.UnitY : At(index) - camera.Transform.Position);
        return across.LengthSquared() < 1e-12f ? default : Vector3.Normalize(across);
    }
}

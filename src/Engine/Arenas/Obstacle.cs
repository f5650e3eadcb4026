using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Something solid on the field, in a rectangle of the ground.</summary>
[Authored]
public sealed class Obstacle
{
    public Vector2 At { get; set; }
    /// <summary>Width and depth.</summary>
    public Vector2 Size { get; set; } = Vector2.One;
    /// <summary>Degrees.</summary>
    public float Turn { get; set; }
    /// <summary>
    /// One unit long and deep; it is set in a row along the longer side. Without it the wall of the arena is taken.
    /// </summary>
    public PropModel? Piece { get; set; }

    internal IEnumerable<Matrix4x4> Places()
    {
        bool deep = Size.Y > Size.X;
        float length = Math.Max(Size.X, Size.Y), breadth = Math.Min(Size.X, Size.Y);
        int count = Math.Max((int)MathF.Round(length / Math.Max(breadth, 1.4f)), 1);
        float piece = length / count;
        var whole = Matrix4x4.CreateRotationY((Turn
            + (deep ? 90 : 0)) * MathF.PI / 180) * Matrix4x4.CreateTranslation(At.X, 0, At.Y);
        for (int i = 0; i < count; i++)
            yield return Matrix4x4.CreateScale(piece, 1,
                breadth) * Matrix4x4.CreateTranslation((i + 0.5f) * piece - length / 2, 0, 0) * whole;
    }
}

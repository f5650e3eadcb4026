using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A block with rounded edges.</summary>
[Authored("Box")]
public sealed class BoxPart : Part
{
    /// <summary>Width, height, depth.</summary>
    public Vector3 Size { get; set; }
    /// <summary>How far the edges are rounded.</summary>
    public float Round { get; set; } = 0.05f;

    /// <summary>A ball pulled apart into eight corners; the gaps become the faces and edges.</summary>
    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        if (mesh.Crude)
        {
            Plain(mesh);
            return;
        }
        float round = Math.Min(Round, Math.Min(Size.X, Math.Min(Size.Y, Size.Z)) / 2 - 0.001f);
        // An edge in one piece cuts off 0.29 of its rounding, one in two pieces 0.08, one in three 0.03.
        int steps = round * 0.29f < mesh.Tolerance * 2 ? 1 : round * 0.08f < mesh.Tolerance ? 2
            : round * 0.03f < mesh.Tolerance ? 3 : 5;
        var corner = Size / 2 - new Vector3(round);
        int columns = 4 * (steps + 1), rows = 2 * (steps + 1);
        int first = mesh.VertexCount;
        for (int row = 0; row < rows; row++)
        {
            int half = row / (steps + 1);
            var (up, around) = MathF.SinCos((row - half - steps) * MathF.PI / 2 / steps);
            for (int column = 0; column < columns; column++)
            {
                int quarter = column / (steps + 1);
                var (z, x) = MathF.SinCos((column - quarter) * MathF.PI / 2 / steps);
                var normal = new Vector3(x * around, up, z * around);
                var sign = new Vector3(quarter is 0 or 3 ? 1 : -1, half * 2 - 1, quarter < 2 ? 1 : -1);
                mesh.Vertex(corner * sign + normal * round, normal);
            }
        }
        mesh.Grid(first, rows, columns);
        int top = first + (rows - 1) * columns, next = steps + 1;
        mesh.Quad(first, first + next, first + 3 * next, first + 2 * next);
        mesh.Quad(top, top + next, top + 3 * next, top + 2 * next);
    }

    void Plain(MeshBuilder mesh)
    {
        int first = mesh.VertexCount;
        for (int i = 0; i < 8; i++)
        {
            var corner = new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f);
            mesh.Vertex(corner * Size, corner);
        }
        foreach (var (a, b, c, d) in new[] { (0, 1, 2, 3), (4, 5, 6, 7), (0, 1, 4, 5), (2, 3, 6, 7), (0, 2, 4, 6), (1, 3, 5, 7) })
            mesh.Quad(first + a, first + b, first + c, first + d);
    }
}

using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Collects the triangles of solids. Corners may be given in any turn: a triangle is wound to face the way its normals point.
/// </summary>
/// <param name="tolerance">How far a straight edge may lie from the curve that it stands for.</param>
/// <param name="crude">As few triangles as a shadow can do with.</param>
public sealed class MeshBuilder(float tolerance, bool crude = false)
{
    readonly float tolerance = tolerance;
    readonly List<MeshVertex> vertices = [];
    readonly List<int> faces = [];
    readonly List<int> lines = [];
    Matrix4x4 place = Matrix4x4.Identity;
    Matrix4x4 turn = Matrix4x4.Identity;
    Paint paint;
    bool outlined;

    /// <summary>How far a straight edge may lie from the curve it stands for, in the units of the present part.</summary>
    public float Tolerance { get; private set; } = tolerance;
    public bool Crude => crude;
    public int VertexCount => vertices.Count;
    public int TriangleCount => faces.Count / 3;

    /// <summary>Everything added from here on is placed, coloured and outlined like this.</summary>
    /// <param name="finer">How many times more exact its curves are than usual.</param>
    public void Begin(in Matrix4x4 place, Paint paint, bool outlined, float finer = 1)
    {
        this.place = place;
        this.paint = paint;
        this.outlined = outlined;
        Matrix4x4.Invert(place, out var inverse);
        turn = Matrix4x4.Transpose(inverse);
        float scale = MathF.Cbrt(MathF.Abs(place.GetDeterminant()));
        Tolerance = tolerance / Math.Max(scale * finer, 1e-3f);
    }

    /// <summary>
    /// How many sides a circle gets. There are few different numbers, so that the corners of solids that lie closely over each
    /// other meet, and neither shows through the other.
    /// </summary>
    public int Segments(float radius)
    {
        const float large = 0.26f, tight = 0.06f;
        if (Crude) return radius > large ? 8 : 4;
        float wanted = radius <= Tolerance ? 0 : MathF.PI / MathF.Acos(1 - Tolerance / radius);
        // Large round things are what one sees, unless a figure has so many parts that they can't have it either.
        if (radius > large && Tolerance < tight) wanted = Math.Max(wanted, 11);
        foreach (int sides in (ReadOnlySpan<int>)[6, 8, 12, 16, 24, 32])
            if (sides >= wanted) return sides;
        return 48;
    }

    public int Vertex(Vector3 position, Vector3 normal)
    {
        vertices.Add(new(Vector3.Transform(position, place), Vector3.Normalize(Vector3.TransformNormal(normal, turn)), paint));
        return vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Add(faces, a, b, c);
        if (outlined)
            Add(lines, a, b, c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(b, d, c);
    }

    /// <summary>Joins rows of equally many vertices into a closed band.</summary>
    public void Grid(int first, int rows, int columns)
    {
        for (int row = 0; row + 1 < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                int next = (column + 1) % columns, below = first + row * columns, above = below + columns;
                Quad(below + column, below + next, above + column, above + next);
            }
    }

    /// <summary>However crude the mesh, a thin solid keeps its thickness.</summary>
    internal void Revolve(Profile profile, float widest) =>
        Revolve(profile.Thin(Math.Min(Tolerance, widest * 0.3f)), widest, Vector3.One);

    /// <summary>Turns a profile about the upright axis.</summary>
    internal void Revolve((Vector2 Point, Vector2 Normal)[] profile, float widest, Vector3 stretch)
    {
        int segments = Segments(widest), below = -1;
        foreach (var (point, normal) in profile)
        {
            int row = VertexCount;
            for (int i = 0; i < (point.X < 1e-4f ? 1 : segments); i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / segments);
                Vertex(new Vector3(point.X * cos, point.Y, point.X * sin) * stretch,
                    new Vector3(normal.X * cos, normal.Y, normal.X * sin) / stretch);
            }
            if (below >= 0)
                JoinRings(below, row - below, row, VertexCount - row);
            below = row;
        }
    }

    void JoinRings(int below, int belowCount, int above, int aboveCount)
    {
        int count = Math.Max(belowCount, aboveCount);
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            if (belowCount > 1)
                Triangle(below + i, below + next, above + i % aboveCount);
            if (aboveCount > 1)
                Triangle(above + i, above + next, below + next % belowCount);
        }
    }

    /// <summary>A round tube along a path in the XY plane.</summary>
    internal void Tube(ReadOnlySpan<TubePoint> path, bool capped)
    {
        float thickest = 0;
        foreach (var point in path)
            thickest = Math.Max(thickest, point.Radius);
        int first = VertexCount, sides = Segments(thickest);
        foreach (var (centre, side, radius) in path)
            for (int i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
                var normal = new Vector3(side * cos, sin);
                Vertex(new Vector3(centre, 0) + normal * radius, normal);
            }
        Grid(first, path.Length, sides);
        if (!capped)
            return;
        Cap(path[0], path[1], first, sides);
        Cap(path[^1], path[^2], first + (path.Length - 1) * sides, sides);
    }

    void Cap(TubePoint end, TubePoint before, int ring, int sides)
    {
        var outwards = Vector2.Normalize(end.Centre - before.Centre);
        int tip = Vertex(new(end.Centre + outwards * end.Radius * 0.7f, 0), new(outwards, 0));
        for (int i = 0; i < sides; i++)
            Triangle(ring + i, ring + (i + 1) % sides, tip);
    }

    /// <summary>
    /// A hard-edged triangle. Its outline swells from the middle of the solid, so that it has no gaps at the edges.
    /// </summary>
    /// <param name="rounded">Where the surface faces at a point, if the triangle stands for a part of a curve.</param>
    internal void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 middle, Func<Vector3, Vector3>? rounded = null)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.LengthSquared() < 1e-12f)
            return;
        if (Vector3.Dot(normal, a + b + c - middle * 3) < 0)
            normal = -normal;
        rounded ??= _ => normal;
        Add(faces, Vertex(a, rounded(a)), Vertex(b, rounded(b)), Vertex(c, rounded(c)));
        if (outlined)
            Add(lines, Vertex(a, a - middle), Vertex(b, b - middle), Vertex(c, c - middle));
    }

    public MeshData Build() => new([.. vertices], [.. faces], [.. lines]);

    void Add(List<int> triangles, int a, int b, int c)
    {
        Vector3 at = vertices[a].Position, toB = vertices[b].Position - at, toC = vertices[c].Position - at;
        var facing = Vector3.Cross(toB, toC);
        if (facing.LengthSquared() < 1e-14f)
            return;
        var normals = vertices[a].Normal + vertices[b].Normal + vertices[c].Normal;
        triangles.AddRange(Vector3.Dot(facing, normals) >= 0 ? [a, b, c] : [a, c, b]);
    }
}

/// <summary>Colour of a part; a glowing part (1) takes no light.</summary>
public readonly record struct Paint(Vector3 Color, float Glow);

public readonly record struct MeshVertex(Vector3 Position, Vector3 Normal, Paint Paint);

/// <summary>Triangles to fill, and those drawn swollen behind them as the ink outline.</summary>
public sealed record MeshData(MeshVertex[] Vertices, int[] Faces, int[] Lines);

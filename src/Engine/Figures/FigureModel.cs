using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A figure as its artist describes it.</summary>
[Authored]
public sealed class FigureModel : Asset
{
    public float Size { get; set; } = 1;
    public Body Body { get; set; } = new();
    public Stance Stance { get; set; } = new();
    public FigureMoves? Moves { get; set; }
    public List<Part> Parts { get; set; } = [];

    /// <summary>As the battle draws it: large figures may cost more than small ones.</summary>
    internal SolidShape Battle => field ??= Shape(Size switch { > 1.3f => 2300, < 0.85f => 600, _ => 950 });
    internal SolidShape Close => field ??= Shape(6000);

    SolidShape Shape(int triangles)
    {
        const float finest = 0.0015f, coarsest = 0.1f, crude = 0.07f;
        int[] ends = new int[Joints.Count], shadowEnds = new int[Joints.Count];
        float tolerance = finest;
        MeshBuilder mesh;
        while ((mesh = Build(tolerance, ends)).TriangleCount > triangles && tolerance < coarsest) tolerance *= 1.2f;
        return new(mesh.Build(), ends, Build(crude, shadowEnds).Build(), shadowEnds);
    }

    /// <summary>Vertices are ordered by joint; the ends are the vertices behind the last one of each joint.</summary>
    MeshBuilder Build(float tolerance, Span<int> ends)
    {
        var mesh = new MeshBuilder(tolerance);
        for (var joint = Joint.Root; (int)joint < Joints.Count; joint++)
        {
            foreach (var part in Body.Parts().Concat(Parts))
            {
                // Parts without an outline are eyes and the like: small, but what one looks at.
                float finer = part.Line ? 1 : 3;
                if (part.On == joint) part.Add(mesh, Matrix4x4.Identity, true, finer, mirrored: false);
                if (part.Mirror && part.On.OtherSide() == joint) part.Add(mesh, Matrix4x4.Identity, true, finer, mirrored: true);
            }
            ends[(int)joint] = mesh.VertexCount;
        }
        return mesh;
    }
}

using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A figure as its artist describes it.</summary>
[Authored]
public sealed class FigureModel : Asset
{
    public float Size { get; set; } = 1;
    public Body Body { get; set; } = new();
    public Stance Stance { get; set; } = new();
    public List<Part> Parts { get; set; } = [];

    /// <summary>As the battle draws it: large figures may cost more than small ones.</summary>
    internal SolidShape Battle => field ??= Shape((int)Math.Clamp(900 * Size * Size, 500, 2400));
    internal SolidShape Close => field ??= Shape(12000);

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
                if (part.On == joint) part.AddTo(mesh, Matrix4x4.Identity);
                if (part.Mirror && part.On.OtherSide() == joint) part.AddTo(mesh, Matrix4x4.Identity, mirrored: true);
            }
            ends[(int)joint] = mesh.VertexCount;
        }
        return mesh;
    }
}

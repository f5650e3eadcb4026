using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A figure as its artist describes it.</summary>
[Authored]
public sealed class FigureModel : Asset
{
    public float Size { get; set; } = 1;
    /// <summary>Height of the portrait's middle, and half the height that it shows; found by itself if left out.</summary>
    public Vector2? Portrait { get; set; }
    public Body Body { get; set; } = new();
    public Stance Stance { get; set; } = new();
    public FigureMoves? Moves { get; set; }
    public List<Part> Parts { get; set; } = [];

    SolidShape? battle, close;
    float? height;

    /// <summary>The picture in which it was last seen or made ready.</summary>
    internal int LastUse { get; set; }

    /// <summary>From the feet to the top of what it wears on its head, as it stands.</summary>
    internal float Height => height ??= MeasureHeight();

    /// <summary>Shapes the figure now instead of when it is first seen; also possible on a worker thread.</summary>
    public void Prepare()
    {
        LastUse = KeptShapes.Now;
        _ = Battle;
    }

    /// <summary>The same for its portrait and other looks from near by.</summary>
    public void PreparePortrait()
    {
        LastUse = KeptShapes.Now;
        _ = Close;
    }

    /// <summary>As the battle draws it: large figures may cost more than small ones.</summary>
    internal SolidShape Battle => battle ??= Shape(Size switch { > 1.3f => 2300, < 0.85f => 600, _ => 1000 });
    internal SolidShape Close => close ??= Shape(10000);

    /// <summary>Gives the memory of its shapes back; they are made anew if it is seen again.</summary>
    internal void Forget(GL gl)
    {
        battle?.Release(gl);
        close?.Release(gl);
        battle = close = null;
    }

    float MeasureHeight()
    {
        var pose = new Pose();
        Stance.CopyTo(pose);
        Span<Matrix4x4> joints = new Matrix4x4[Joints.Count];
        pose.Place(Body, Matrix4x4.CreateScale(Size), joints);
        float top = 0;
        int joint = 0;
        for (int i = 0; i < Battle.Mesh.Vertices.Length; i++)
        {
            while (i >= Battle.Ends[joint]) joint++;
            // A weapon goes up and down.
            if ((Joint)joint is Joint.Head or Joint.Torso)
                top = Math.Max(top, Vector3.Transform(Battle.Mesh.Vertices[i].Position, joints[joint]).Y);
        }
        return top;
    }

    SolidShape Shape(int triangles)
    {
        const float shadow = 0.07f;
        int[] ends = new int[Joints.Count], shadowEnds = new int[Joints.Count];
        return new(Build(FindTolerance(triangles, ends), ends).Build(), ends,
            Build(shadow, shadowEnds, crude: true).Build(), shadowEnds);
    }

    /// <summary>The finest curves that the triangles suffice for.</summary>
    float FindTolerance(int triangles, Span<int> ends)
    {
        const float finest = 0.002f, coarsest = 0.1f;
        float fine = finest, enough = finest;
        for (int count; enough < coarsest && (count = Build(enough, ends).TriangleCount) > triangles;)
            (fine, enough) = (enough, enough * Math.Max(1.2f, (float)count / triangles));
        for (int i = 0; i < 3 && enough > finest; i++)
        {
            float between = (fine + enough) / 2;
            if (Build(between, ends).TriangleCount > triangles) fine = between;
            else enough = between;
        }
        return enough;
    }

    /// <summary>Vertices are ordered by joint; the ends are the vertices behind the last one of each joint.</summary>
    MeshBuilder Build(float tolerance, Span<int> ends, bool crude = false)
    {
        var mesh = new MeshBuilder(tolerance, crude);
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

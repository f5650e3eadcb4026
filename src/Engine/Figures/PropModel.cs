using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A piece of scenery as its artist describes it: a lamp, a tree, a house.</summary>
[Authored]
public sealed class PropModel : Asset
{
    /// <summary>Whether it has an ink outline, as all has that can be touched.</summary>
    public bool Lines { get; set; }

    /// <summary>How far its edges may be off the curves that they stand for: little for what is seen closely.</summary>
    public float Tolerance { get; set; } = Scenery.UsualTolerance;
    public List<Part> Parts { get; set; } = [];

    /// <summary>Shared by all that show the piece alone.</summary>
    internal SolidShape Shape => field ??= Scenery.Make((mesh, _) => AddTo(mesh, Matrix4x4.Identity), Tolerance);

    internal void AddTo(MeshBuilder mesh, in Matrix4x4 place)
    {
        foreach (var part in Parts) part.AddTo(mesh, place, Lines);
    }
}

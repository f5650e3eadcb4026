using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A roof with two slopes; it stands on its place.</summary>
[Authored("Gable")]
public sealed class GablePart : Part
{
    /// <summary>Width, height, depth.</summary>
    public Vector3 Size { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        float side = Size.X / 2, depth = Size.Z / 2;
        Vector3 left = new(-side, 0, depth), right = new(side, 0, depth), ridge = new(0, Size.Y, depth);
        Vector3 back = new(0, 0, -Size.Z), middle = new(0, Size.Y / 3, 0);
        mesh.Facet(left, right, ridge, middle);
        mesh.Facet(left + back, ridge + back, right + back, middle);
        foreach (var (a, b) in new[] { (left, right), (left, ridge), (right, ridge) })
        {
            mesh.Facet(a, b, a + back, middle);
            mesh.Facet(b, b + back, a + back, middle);
        }
    }
}

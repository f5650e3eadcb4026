using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A half-round roof, such as the lid of a chest; it stands on its place.</summary>
[Authored("Vault")]
public sealed class VaultPart : Part
{
    /// <summary>Width, height, depth.</summary>
    public Vector3 Size { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        int steps = mesh.Segments(Size.Z / 2) / 2;
        Vector3 side = new(Size.X / 2, 0, 0), middle = new(0, Size.Y / 3, 0);
        for (int i = 0; i < steps; i++)
        {
            Vector3 one = Arch(i, steps), next = Arch(i + 1, steps);
            mesh.Facet(one - side, next - side, one + side, middle, Rounding);
            mesh.Facet(next - side, next + side, one + side, middle, Rounding);
            mesh.Facet(one - side, next - side, -side, middle);
            mesh.Facet(one + side, next + side, side, middle);
        }
        Vector3 front = Arch(0, steps), back = Arch(steps, steps);
        mesh.Facet(front - side, front + side, back - side, middle);
        mesh.Facet(front + side, back + side, back - side, middle);
    }

    Vector3 Arch(int step, int steps)
    {
        var (up, forward) = MathF.SinCos(MathF.PI * step / steps);
        return new(0, up * Size.Y, forward * Size.Z / 2);
    }

    Vector3 Rounding(Vector3 at) => new(0, at.Y / (Size.Y * Size.Y), at.Z * 4 / (Size.Z * Size.Z));
}

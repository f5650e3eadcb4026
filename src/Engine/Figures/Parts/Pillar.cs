using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A block with so many flat sides; pointed if it has no radius above.</summary>
[Authored("Pillar")]
public sealed class PillarPart : Part
{
    /// <summary>Radius below.</summary>
    public float Foot { get; set; }
    /// <summary>Radius above.</summary>
    public float Top { get; set; }
    public float Height { get; set; }
    public int Sides { get; set; } = 8;

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        Vector3 foot = new(0, -Height / 2, 0), top = -foot;
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Sides);
            var (nextSin, nextCos) = MathF.SinCos(MathF.Tau * (i + 1) / Sides);
            Vector3 one = new(sin, 0, cos), next = new(nextSin, 0, nextCos);
            Vector3 a = foot + one * Foot, b = foot + next * Foot, c = top + one * Top, d = top + next * Top;
            mesh.Facet(a, b, c, default);
            mesh.Facet(b, d, c, default);
            mesh.Facet(foot, b, a, default);
            mesh.Facet(top, c, d, default);
        }
    }
}

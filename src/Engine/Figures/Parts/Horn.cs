using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A tapered tube that grows upwards and may bend to the right.</summary>
[Authored("Horn")]
public sealed class HornPart : Part
{
    /// <summary>Thickness at the root.</summary>
    public float Root { get; set; }
    /// <summary>Thickness at the tip.</summary>
    public float Tip { get; set; }
    public float Length { get; set; }
    /// <summary>Degrees.</summary>
    public float Bend { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        float bend = (mirrored ? -Bend : Bend) * MathF.PI / 180;
        int steps = bend == 0 ? 1
            : Math.Clamp((int)MathF.Ceiling(mesh.Segments(Length / MathF.Abs(bend)) * MathF.Abs(bend) / MathF.Tau), 2, 10);
        var path = new TubePoint[steps + 1];
        var at = Vector2.Zero;
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(bend * i / steps);
            path[i] = new(at, new(cos, -sin), Root + (Tip - Root) * i / steps);
            var (right, up) = MathF.SinCos(bend * (i + 0.5f) / steps);
            at += new Vector2(right, up) * (Length / steps);
        }
        mesh.Tube(path, capped: true);
    }
}

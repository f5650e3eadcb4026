using System.Numerics;

namespace Vorsk.Engine;

[Authored("Ball")]
public sealed class BallPart : Part
{
    /// <summary>One radius, or one for each axis.</summary>
    public Vector3 Radius { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        float widest = Math.Max(Radius.X, Math.Max(Radius.Y, Radius.Z));
        var profile = new Profile().Arc(default, 1, -MathF.PI / 2, MathF.PI / 2, 16).Thin(mesh.Tolerance / widest);
        mesh.Revolve(profile, widest, Radius);
    }
}

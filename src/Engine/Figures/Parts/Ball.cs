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
        // Half as many steps from pole to pole as there are sides around.
        int steps = mesh.Segments(widest) / 2;
        var profile = new Profile().Arc(default, 1, -MathF.PI / 2, MathF.PI / 2, steps).Thin(0);
        mesh.Revolve(profile, widest, Radius);
    }
}

namespace Vorsk.Engine;

/// <summary>A round tube that stands upright; with an arc, a part of it that begins on the right.</summary>
[Authored("Ring")]
public sealed class RingPart : Part
{
    public float Radius { get; set; }
    public float Thick { get; set; }
    /// <summary>Degrees.</summary>
    public float Arc { get; set; } = 360;

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        float arc = Arc * MathF.PI / 180, from = mirrored ? MathF.PI - arc : 0;
        int steps = Math.Max((int)MathF.Ceiling(mesh.Segments(Radius + Thick) * arc / MathF.Tau), 3);
        var path = new TubePoint[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(from + arc * i / steps);
            path[i] = new(new(cos * Radius, sin * Radius), new(cos, sin), Thick);
        }
        mesh.Tube(path, capped: Arc < 360);
    }
}

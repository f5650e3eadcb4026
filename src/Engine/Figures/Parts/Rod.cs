namespace Vorsk.Engine;

/// <summary>A round stick with round ends.</summary>
[Authored("Rod")]
public sealed class RodPart : Part
{
    public float Radius { get; set; }
    public float Length { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        float straight = Math.Max(Length / 2 - Radius, 0.0005f);
        mesh.Revolve(new Profile()
            .Arc(new(0, -straight), Radius, -MathF.PI / 2, 0, 6)
            .Arc(new(0, straight), Radius, 0, MathF.PI / 2, 6), Radius);
    }
}

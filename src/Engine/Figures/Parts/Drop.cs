namespace Vorsk.Engine;

/// <summary>Round below, pointed above.</summary>
[Authored("Drop")]
public sealed class DropPart : Part
{
    public float Radius { get; set; }
    public float Height { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        const float round = MathF.PI * 0.62f;
        var (sin, cos) = MathF.SinCos(round - MathF.PI / 2);
        float shoulder = Radius * (1 + sin);
        var profile = new Profile().Arc(new(0, Radius - Height / 2), Radius, -MathF.PI / 2, round - MathF.PI / 2, 7);
        for (int i = 1; i <= 6; i++)
            profile.Point(Radius * cos * MathF.Pow(1 - i / 6f, 1.35f), shoulder + (Height - shoulder) * i / 6 - Height / 2);
        mesh.Revolve(profile, Radius);
    }
}

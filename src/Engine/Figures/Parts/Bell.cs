namespace Vorsk.Engine;

/// <summary>A flared skirt.</summary>
[Authored("Bell")]
public sealed class BellPart : Part
{
    /// <summary>Radius of the hem.</summary>
    public float Hem { get; set; }
    /// <summary>Radius above.</summary>
    public float Top { get; set; }
    public float Height { get; set; }

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        const float lip = 0.03f;
        var profile = new Profile().Point(0, -Height / 2).Point(Hem - lip, -Height / 2);
        for (int i = 0; i <= 8; i++)
            profile.Point(Top + (Hem - Top) * MathF.Pow(1 - i / 8f, 1.9f), -Height / 2 + lip + (Height - lip) * i / 8);
        mesh.Revolve(profile.Point(0, Height / 2), Hem);
    }
}

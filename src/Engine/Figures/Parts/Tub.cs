namespace Vorsk.Engine;

/// <summary>A round block, narrower or wider at the top, with rounded rims.</summary>
[Authored("Tub")]
public sealed class TubPart : Part
{
    /// <summary>Radius below.</summary>
    public float Foot { get; set; }
    /// <summary>Radius above.</summary>
    public float Top { get; set; }
    public float Height { get; set; }
    public float Rim { get; set; } = 0.04f;

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        float half = Height / 2, rim = Math.Min(Math.Min(Rim, half - 0.001f), Math.Max(Math.Min(Foot, Top), 0.02f));
        mesh.Revolve(new Profile().Point(0, -half)
            .Arc(new(Foot - rim, rim - half), rim, -MathF.PI / 2, 0, 5)
            .Arc(new(Top - rim, half - rim), rim, 0, MathF.PI / 2, 5)
            .Point(0, half), Math.Max(Foot, Top));
    }
}

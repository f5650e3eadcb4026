namespace Vorsk.Client;

/// <summary>
/// The looks that texts of one kind share, whatever their size and typeface: widths are shares of the size. Texts that show one
/// keep it until they get another.
/// </summary>
[Authored]
public sealed record FontMaterial
{
    public string Name { get; set; } = "";
    public Color FaceColor { get; set; } = Color.White;

    /// <summary>By how much the glyphs are thicker than their typeface has them.</summary>
    public float FaceDilate { get; set; }

    public bool OutlineOn { get; set; }
    public Color OutlineColor { get; set; }
    public float OutlineWidth { get; set; }

    public bool GlowOn { get; set; }
    public Color GlowColor { get; set; }

    /// <summary>Moves the edge of the light outward.</summary>
    public float GlowOffset { get; set; }
    public float GlowInner { get; set; }
    public float GlowOuter { get; set; }

    /// <summary>Strength of the light.</summary>
    public float GlowPower { get; set; } = 1;

    public void ApplyTo(Label label) => label.Style = label.Style with
    {
        Color = FaceColor,
        Thicker = FaceDilate * label.Size,
        Outline = OutlineOn ? OutlineWidth * label.Size : 0,
        OutlineColor = OutlineColor,
        Glow = GlowOn ? (GlowOffset + GlowOuter) * label.Size : 0,
        GlowColor = GlowColor.Faded(Math.Min(1, GlowPower)),
    };
}

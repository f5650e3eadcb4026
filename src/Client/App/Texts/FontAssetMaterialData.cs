using System.Globalization;

namespace Vorsk.Client;

/// <summary>Describes looks for texts, to be made for the font of each language.</summary>
[Authored]
public sealed class FontAssetMaterialData
{
    public string Name { get; set; } = "";
    public Color FaceColor { get; set; }
    public float FaceDilate { get; set; }
    public bool OutlineEnabled { get; set; }
    public Color OutlineColor { get; set; }
    public float OutlineWidth { get; set; }
    public bool GlowEnabled { get; set; }
    public Color GlowColor { get; set; }
    public float GlowOffset { get; set; }
    public float GlowInner { get; set; }
    public float GlowOuter { get; set; }
    public float GlowPower { get; set; }

    /// <summary>Whether texts in the world need these looks too.</summary>
    public bool Create3DMat { get; set; }

    public FontMaterial CreateMaterial(FontAssetData font) =>
        GlowEnabled ? CreateSDFMaterial(font.SDFMaterial) : CreateSDFMobileMaterial(font.FontAsset.Material);

    public FontMaterial CreateSDFMaterial(FontMaterial template)
    {
        var made = CreateSDFMobileMaterial(template);
        if (!GlowEnabled) return made;
        (made.GlowOn, made.GlowColor, made.GlowOffset) = (true, GlowColor, GlowOffset);
        (made.GlowInner, made.GlowOuter, made.GlowPower) = (GlowInner, GlowOuter, GlowPower);
        return made;
    }

    public FontMaterial CreateSDFMobileMaterial(FontMaterial template)
    {
        var made = template with { FaceColor = FaceColor, FaceDilate = FaceDilate };
        if (OutlineEnabled) (made.OutlineOn, made.OutlineColor, made.OutlineWidth) = (true, OutlineColor, OutlineWidth);
        return made;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"[{nameof(FontAssetMaterialData)}] name={Name}, faceColor={FaceColor}, faceDilate={FaceDilate}, {Outline()}\n {Glow()}");

    string Outline() => string.Create(CultureInfo.InvariantCulture,
        $"outlineEnabled={OutlineEnabled} outlineColor={OutlineColor}, outlineThickness={OutlineWidth}");

    string Glow() => string.Create(CultureInfo.InvariantCulture,
        $"glowEnabled={GlowEnabled}, glowColor={GlowColor},glowOffset={GlowOffset}, {GlowShape()}");

    string GlowShape() => string.Create(CultureInfo.InvariantCulture,
        $"glowInner={GlowInner}, glowOuter={GlowOuter}, glowPower={GlowPower}");
}

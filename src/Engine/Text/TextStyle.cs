using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>How a text looks. Lengths are in the units of the canvas it is drawn on.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 36;

    /// <summary>600, 700 or 800.</summary>
    public int Weight { get; init; } = 600;

    /// <summary>From baseline to baseline, as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.12f;

    public TextAlign Align { get; init; }
    public TextFit Fit { get; init; }

    /// <summary>Whether colour tags change the colour; off for what players type.</summary>
    public bool Tags { get; init; } = true;

    public SKColor Color { get; init; } = new(0xFF, 0xF3, 0xDE);

    /// <summary>Width of the rim around the glyphs; 0 for none.</summary>
    public float Outline { get; init; }

    /// <summary>How far rim and glyphs are repeated below, in the rim's colour.</summary>
    public float Drop { get; init; }

    public SKColor OutlineColor { get; init; } = new(0x2A, 0x21, 0x40);

    /// <summary>How far a light around the text reaches; 0 for none.</summary>
    public float Glow { get; init; }
    public SKColor GlowColor { get; init; }

    /// <summary>By how much the glyphs are thicker than their typeface has them.</summary>
    public float Thicker { get; init; }
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>An icon in one colour and with one width of its ink rim.</summary>
public sealed class IconSprite(Icon icon) : DrawnSprite
{
    /// <summary>The rim is thicker below, by this part of its width.</summary>
    const float RimDrop = 0.45f;
    const int Directions = 20;
    static readonly SKColor Ink = new(0x2A, 0x21, 0x40);
    readonly Dictionary<(SKColor, float), IconSprite> variants = [];

    public SKColor Color { get; private init; } = SKColors.White;

    /// <summary>Width of the rim, in units of the design.</summary>
    public float Rim { get; private init; }

    public override SKSize NaturalSize => new(64, 64);

    public override float Spill => Rim * (1 + RimDrop);

    /// <summary>The same icon in other looks; always the same sprite for the same looks.</summary>
    public IconSprite With(SKColor color, float rim)
    {
        if (color == Color && rim == Rim) return this;
        if (variants.TryGetValue((color, rim), out var variant)) return variant;
        return variants[(color, rim)] = new(icon) { Color = color, Rim = rim };
    }

    protected internal override void Paint(SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        if (Rim > 0) PaintRim(canvas, SKRect.Create(rect.Left, rect.Top + Rim * RimDrop, rect.Width, rect.Height), paint);
        icon.Draw(canvas, rect, Color);
    }

    void PaintRim(SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        if (icon.Outline is not null)
        {
            icon.Draw(canvas, rect, Ink, Rim);
            return;
        }
        // A drawing has no outline of its own: its shadow, drawn all around, makes one.
        using var ink = SKColorFilter.CreateBlendMode(Ink, SKBlendMode.SrcIn);
        paint.ColorFilter = ink;
        canvas.SaveLayer(paint);
        for (int i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            var moved = SKRect.Create(rect.Left + cos * Rim, rect.Top + sin * Rim, rect.Width, rect.Height);
            icon.Draw(canvas, moved, SKColors.White);
        }
        canvas.Restore();
        paint.ColorFilter = null;
    }
}

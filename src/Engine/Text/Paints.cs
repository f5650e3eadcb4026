using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The paints of texts, kept so that drawing leaves no garbage.</summary>
sealed class Paints : IDisposable
{
    public SKPaint Fill { get; } = new() { IsAntialias = true };
    public SKPaint Rim { get; } = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };
    public SKPaint Layer { get; } = new();
    SKPaint Blurred { get; } = new() { IsAntialias = true };
    float blur;

    /// <summary>For a light that reaches so far.</summary>
    public SKPaint Glow(float reach)
    {
        if (blur == reach) return Blurred;
        blur = reach;
        Blurred.MaskFilter?.Dispose();
        Blurred.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, reach / 2);
        return Blurred;
    }

    public void Dispose()
    {
        Fill.Dispose();
        Rim.Dispose();
        Layer.Dispose();
        Blurred.MaskFilter?.Dispose();
        Blurred.Dispose();
    }
}

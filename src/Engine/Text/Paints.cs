using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The paints of texts and icons, kept so that drawing leaves no garbage.</summary>
sealed class Paints : IDisposable
{
    public SKPaint Fill { get; } = new() { IsAntialias = true };
    public SKPaint Rim { get; } = new() { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
    public SKPaint Layer { get; } = new();

    public void Dispose()
    {
        Fill.Dispose();
        Rim.Dispose();
        Layer.Dispose();
    }
}

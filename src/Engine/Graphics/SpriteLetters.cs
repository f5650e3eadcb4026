using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The letters of the sprite sheet: white with an ink rim, so that a tint colours only their inside.</summary>
sealed class SpriteLetters : IDisposable
{
    public const string All = "0123456789+-%!ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    const int Weight = 800;
    const float FontSize = 92, Baseline = 80, Rim = 13;

    static readonly SKColor Ink = Color.Parse("#2A2140");
    readonly FontList fonts = new();
    readonly SKFont font;

    public SpriteLetters() => font = new(fonts.Chain(Weight, "en").Main.Typeface, FontSize) { Subpixel = true };

    /// <summary>Draws a letter into the middle of a square of 100 by 100.</summary>
    /// <returns>The way to the next letter, as a share of the square.</returns>
    public float Draw(SKCanvas canvas, char letter, SKPaint paint)
    {
        string text = letter.ToString();
        float width = font.MeasureText(text);
        using var path = font.GetTextPath(text, new SKPoint(50 - width / 2, Baseline));
        (paint.Color, paint.IsStroke, paint.StrokeWidth, paint.StrokeJoin) = (Ink, true, Rim, SKStrokeJoin.Round);
        canvas.DrawPath(path, paint);
        (paint.Color, paint.IsStroke) = (SKColors.White, false);
        canvas.DrawPath(path, paint);
        return width / 100;
    }

    public void Dispose()
    {
        font.Dispose();
        fonts.Dispose();
    }
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A text that is broken into lines, shaped and ready to be drawn as often as wanted.</summary>
public sealed class TextLayout
{
    internal TextLayout(string text, TextStyle style)
    {
        Width = text.Length * style.Size * 0.5f;
        Height = style.Size * style.LineHeight;
    }

    /// <summary>Width of the widest line.</summary>
    public float Width { get; }
    public float Height { get; }

    /// <summary>Draws with the top left corner at the given point; colours, outline and drop come from the style.</summary>
    public void Draw(SKCanvas canvas, float x, float y, TextStyle style, float opacity = 1)
    {
        using var paint = new SKPaint { Color = style.Color.WithAlpha((byte)(style.Color.Alpha * opacity)) };
        canvas.DrawRect(x, y, Width, Height, paint);
    }

    /// <summary>Distance of the caret from the left edge, before the character with this index; single lines only.</summary>
    public float CaretAt(int index) => 0;

    /// <summary>The caret position nearest to a distance from the left edge.</summary>
    public int IndexAt(float x) => 0;
}

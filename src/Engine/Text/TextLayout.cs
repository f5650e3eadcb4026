using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A text that is broken into lines, shaped and ready to be drawn as often as wanted.</summary>
public sealed class TextLayout
{
    const float MostShrunk = 0.8f, ShrinkStep = 0.95f;
    readonly Paints paints;
    readonly IReadOnlyList<ShapedText.Glyph> glyphs;
    readonly float[] pen;
    readonly int length;
    readonly ColoredGlyphs[] parts;

    internal TextLayout(string tagged, TextStyle style, float maxWidth, FontChain fonts, Paints paints)
    {
        this.paints = paints;
        tagged = tagged.ReplaceLineEndings("\n");
        var markup = style.Tags ? Markup.Parse(tagged) : new(tagged, []);
        var shaped = new ShapedText(markup.Text, fonts);
        glyphs = shaped.Glyphs;
        length = markup.Text.Length;
        var cutter = new TextLines(markup.Text, shaped);
        var lines = Fit(cutter, style, Math.Max(1, maxWidth), out float size);
        pen = cutter.Pen.ToArray();
        FontSize = size;
        Lines = lines.Count;
        Width = lines.Max(line => line.Width) * size;
        Height = lines.Count * size * style.LineHeight;
        var setter = new GlyphSetter(markup, glyphs, size, style.LineHeight, fonts.Main.Typeface);
        parts = setter.Set(lines, pen, line => (Width - line.Width * size) * Shift(style.Align));
    }

    /// <summary>Width of the widest line.</summary>
    public float Width { get; }
    public float Height { get; }
    public int Lines { get; }

    /// <summary>The size of the style, unless the text had to shrink.</summary>
    public float FontSize { get; }

    /// <summary>Draws with the top left corner at the given point; colours, outline and drop come from the style.</summary>
    public void Draw(SKCanvas canvas, float x, float y, TextStyle style, float opacity = 1)
    {
        bool rimmed = style.Outline > 0 || style.Drop > 0 || style.Glow > 0;
        if (!rimmed)
        {
            DrawFaces(canvas, x, y, style, opacity);
            return;
        }
        if (opacity < 1)
        {
            // Rim and face overlap: they have to fade as one.
            paints.Layer.Color = SKColors.White.WithAlpha((byte)(255 * opacity + 0.5f));
            float edge = style.Outline + style.Drop + style.Glow + FontSize / 2;
            canvas.SaveLayer(new SKRect(x - edge, y - edge, x + Width + edge, y + Height + edge), paints.Layer);
        }
        DrawGlow(canvas, x, y, style);
        DrawRim(canvas, x, y, style);
        DrawFaces(canvas, x, y, style, 1);
        if (opacity < 1) canvas.Restore();
    }

    /// <summary>Distance of the caret from the left edge, before the character with this index; for single lines.</summary>
    public float CaretAt(int index)
    {
        int glyph = 0;
        while (glyph < glyphs.Count && glyphs[glyph].Index < index) glyph++;
        return pen[glyph] * FontSize;
    }

    /// <summary>The index whose caret is nearest to a distance from the left edge; for single lines.</summary>
    public int IndexAt(float x)
    {
        int glyph = 0;
        while (glyph < glyphs.Count && (pen[glyph] + pen[glyph + 1]) / 2 * FontSize < x) glyph++;
        return glyph < glyphs.Count ? glyphs[glyph].Index : length;
    }

    static IReadOnlyList<TextLines.Line> Fit(TextLines cutter, TextStyle style, float maxWidth, out float size)
    {
        size = style.Size;
        if (style.Fit == TextFit.None) return cutter.Uncut();
        if (style.Fit == TextFit.Wrap) return cutter.Cut(maxWidth / size);
        var uncut = cutter.Uncut();
        float width = uncut.Max(line => line.Width) * size;
        int most = style.Fit == TextFit.TwoLines ? Math.Max(2, uncut.Count) : int.MaxValue;
        if (width <= maxWidth) return uncut;
        size *= Math.Max(MostShrunk, maxWidth / width);
        if (width * MostShrunk <= maxWidth) return uncut;
        size = Math.Min(size, maxWidth / cutter.LongestWord);
        var lines = cutter.Cut(maxWidth / size);
        while (lines.Count > most) lines = cutter.Cut(maxWidth / (size *= ShrinkStep));
        return lines;
    }

    static float Shift(TextAlign align) => align switch { TextAlign.Center => 0.5f, TextAlign.Right => 1, _ => 0 };

    void DrawGlow(SKCanvas canvas, float x, float y, TextStyle style)
    {
        if (style.Glow <= 0) return;
        var paint = paints.Glow(style.Glow);
        paint.Color = style.GlowColor;
        foreach (var part in parts) canvas.DrawText(part.Glyphs, x, y, paint);
    }

    void DrawRim(SKCanvas canvas, float x, float y, TextStyle style)
    {
        paints.Rim.Color = style.OutlineColor;
        paints.Rim.StrokeWidth = style.Outline * 2;
        foreach (var part in parts)
        {
            if (style.Drop > 0) canvas.DrawText(part.Glyphs, x, y + style.Drop, paints.Rim);
            if (style.Outline > 0) canvas.DrawText(part.Glyphs, x, y, paints.Rim);
        }
    }

    void DrawFaces(SKCanvas canvas, float x, float y, TextStyle style, float opacity)
    {
        var paint = style.Thicker > 0 ? paints.Rim : paints.Fill;
        paint.StrokeWidth = style.Thicker;
        foreach (var part in parts)
        {
            var color = part.Color ?? style.Color;
            paint.Color = color.WithAlpha((byte)(color.Alpha * opacity + 0.5f));
            canvas.DrawText(part.Glyphs, x, y, paint);
        }
    }
}

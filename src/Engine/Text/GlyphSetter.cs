using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Places the glyphs of all lines, a blob for each colour.</summary>
sealed class GlyphSetter(Markup markup, IReadOnlyList<ShapedText.Glyph> glyphs, float size, float lineHeight, SKTypeface main)
{
    readonly List<(SKColor? Color, SKTextBlobBuilder Blob)> colors = [];
    readonly List<ushort> ids = [];
    readonly List<SKPoint> places = [];

    /// <param name="pen">Where each glyph begins when all stand in one line.</param>
    /// <param name="indent">How far a line stands from the left edge.</param>
    public ColoredGlyphs[] Set(IReadOnlyList<TextLines.Line> lines, float[] pen, Func<TextLines.Line, float> indent)
    {
        float baseline = FirstBaseline();
        foreach (var line in lines)
        {
            float left = indent(line) - pen[line.First] * size;
            for (int start = line.First, end; start < line.End; start = end)
            {
                var (face, color) = (glyphs[start].Face, ColorOf(start));
                for (end = start; end < line.End && glyphs[end].Face == face && ColorOf(end) == color; end++)
                {
                    ids.Add(glyphs[end].Id);
                    places.Add(new(left + (pen[end] + glyphs[end].X) * size, baseline + glyphs[end].Y * size));
                }
                AddRun(face, color);
            }
            baseline += size * lineHeight;
        }
        return [.. colors.Select(color => new ColoredGlyphs(color.Color, color.Blob.Build()!))];
    }

    void AddRun(FontFace face, SKColor? color)
    {
        using var font = new SKFont(face.Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None };
        int at = colors.FindIndex(known => known.Color == color);
        if (at < 0)
        {
            at = colors.Count;
            colors.Add((color, new SKTextBlobBuilder()));
        }
        colors[at].Blob.AddPositionedRun(ids.ToArray(), font, places.ToArray());
        ids.Clear();
        places.Clear();
    }

    SKColor? ColorOf(int glyph)
    {
        for (int i = markup.Colors.Count - 1; i >= 0; i--)
            if (markup.Colors[i].Start <= glyphs[glyph].Index) return markup.Colors[i].Color;
        return null;
    }

    /// <summary>The letters stand in the middle of their line, with what the font asks for above and below them.</summary>
    float FirstBaseline()
    {
        using var font = new SKFont(main, size);
        return (size * lineHeight - font.Metrics.Ascent - font.Metrics.Descent) / 2;
    }
}

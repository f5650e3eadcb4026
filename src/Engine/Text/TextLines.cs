namespace Vorsk.Engine;

/// <summary>Cuts one long line of glyphs into lines that fit a width. All lengths are for a font size of 1.</summary>
sealed class TextLines
{
    /// <summary>Glyphs from First up to End; the width leaves out the spaces at the end.</summary>
    public readonly record struct Line(int First, int End, float Width);

    /// <summary>So that a text fits its own measured width.</summary>
    const float Rounding = 0.001f;

    readonly string text;
    readonly IReadOnlyList<ShapedText.Glyph> glyphs;
    readonly float[] pen;
    readonly bool[] breaks;
    readonly List<Line> lines = [];

    public TextLines(string text, ShapedText shaped)
    {
        (this.text, glyphs) = (text, shaped.Glyphs);
        pen = new float[glyphs.Count + 1];
        for (int i = 0; i < glyphs.Count; i++) pen[i + 1] = pen[i] + (text[glyphs[i].Index] == '\n' ? 0 : glyphs[i].Advance);
        breaks = new bool[text.Length + 1];
    }

    /// <summary>Where each glyph begins in the uncut line, and where the last one ends.</summary>
    public ReadOnlySpan<float> Pen => pen;

    /// <summary>Width of the widest piece that can't be cut without tearing it.</summary>
    public float LongestWord => Cut(0, tear: false).Max(line => line.Width);

    /// <summary>The lines when only line feeds cut the text.</summary>
    public IReadOnlyList<Line> Uncut() => Cut(float.PositiveInfinity);

    /// <summary>Cuts between words where it can.</summary>
    /// <param name="tear">Whether to cut inside a word that is too long by itself, or to let it stick out.</param>
    public IReadOnlyList<Line> Cut(float width, bool tear = true)
    {
        lines.Clear();
        if (float.IsFinite(width)) LineBreaks.Find(text, breaks);
        int first = 0, lastBreak = 0;
        for (int i = 0; i < glyphs.Count; i++)
        {
            if (text[glyphs[i].Index] == '\n')
            {
                Add(first, i);
                first = i + 1;
                continue;
            }
            if (breaks[glyphs[i].Index] && StartsCluster(i)) lastBreak = i;
            if (pen[i + 1] - pen[first] <= width + Rounding || IsSpace(i)) continue;
            int cut = lastBreak > first ? lastBreak : tear ? ClusterStart(i) : first;
            if (cut <= first) continue;
            Add(first, cut);
            first = cut;
            i = cut - 1;
        }
        Add(first, glyphs.Count);
        return lines;
    }

    void Add(int first, int end)
    {
        int inked = end;
        while (inked > first && IsSpace(inked - 1)) inked--;
        lines.Add(new(first, end, pen[inked] - pen[first]));
    }

    bool IsSpace(int glyph) => text[glyphs[glyph].Index] == ' ';

    bool StartsCluster(int glyph) => glyph == 0 || glyphs[glyph - 1].Index != glyphs[glyph].Index;

    int ClusterStart(int glyph)
    {
        while (!StartsCluster(glyph)) glyph--;
        return glyph;
    }
}

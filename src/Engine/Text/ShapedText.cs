using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Vorsk.Engine;

/// <summary>The glyphs of a text in one long line, measured for a font size of 1.</summary>
sealed class ShapedText
{
    /// <param name="Index">The first character that the glyph stands for.</param>
    public readonly record struct Glyph(FontFace Face, ushort Id, int Index, float Advance, float X, float Y);

    readonly List<Glyph> glyphs = [];

    public ShapedText(string text, FontChain fonts)
    {
        using var buffer = new Buffer();
        for (int start = 0, end; start < text.Length; start = end)
        {
            var face = FindRun(text, start, fonts, out end);
            buffer.ClearContents();
            buffer.AddUtf16(text, start, end - start);
            buffer.GuessSegmentProperties();
            // The fonts lack right-to-left scripts, and lines are put together from left to right.
            buffer.Direction = Direction.LeftToRight;
            face.Shaper.Shape(buffer);
            Add(face, buffer);
        }
    }

    public IReadOnlyList<Glyph> Glyphs => glyphs;

    static FontFace FindRun(string text, int start, FontChain fonts, out int end)
    {
        FontFace? face = null;
        for (end = start; end < text.Length;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(end), out var character, out int length);
            var next = fonts.For(character, face ?? fonts.Main);
            if (face != null && next != face) break;
            face = next;
            end += length;
        }
        return face!;
    }

    void Add(FontFace face, Buffer buffer)
    {
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        float unit = 1f / face.UnitsPerEm;
        for (int i = 0; i < infos.Length; i++)
        {
            var at = positions[i];
            var (id, index) = ((ushort)infos[i].Codepoint, (int)infos[i].Cluster);
            glyphs.Add(new(face, id, index, at.XAdvance * unit, at.XOffset * unit, -at.YOffset * unit));
        }
    }
}

using System.Globalization;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// A band of one colour along the edge of a shape, written as "6 #2A2140", or "9% #2A2140" of the shape's shorter side.
/// </summary>
public readonly record struct Edge(float Size, Color Color, bool Relative = false)
{
    public bool Shown => Size > 0 && Color.A > 0;

    /// <summary>Its width on a shape of this size.</summary>
    public float On(SKSize size) => Relative ? Size * Math.Min(size.Width, size.Height) : Size;

    public static Edge Parse(string text)
    {
        int space = text.IndexOf(' ');
        bool relative = space > 0 && text[space - 1] == '%';
        if (space > 0
            && float.TryParse(text.AsSpan(0, relative ? space - 1 : space), CultureInfo.InvariantCulture, out float size)
            && Color.TryParse(text.AsSpan(space + 1).Trim(), out var color))
            return new(relative ? size / 100 : size, color, relative);
        throw new FormatException($"'{text}' is no edge; write its width and colour, as in \"6 #2A2140\".");
    }
}

using System.Globalization;

namespace Vorsk.Engine;

/// <summary>A band of one colour along the edge of a shape, written as "6 #2A2140".</summary>
public readonly record struct Edge(float Size, Color Color)
{
    public bool Shown => Size > 0 && Color.A > 0;

    public static Edge Parse(string text)
    {
        int space = text.IndexOf(' ');
        if (space > 0 && float.TryParse(text.AsSpan(0, space), CultureInfo.InvariantCulture, out float size)
            && Color.TryParse(text.AsSpan(space + 1).Trim(), out var color)) return new(size, color);
        throw new FormatException($"'{text}' is no edge; write its width and colour, as in \"6 #2A2140\".");
    }
}

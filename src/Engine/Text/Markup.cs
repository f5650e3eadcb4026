using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A text without its colour tags, and where each colour begins.</summary>
/// <param name="Colors">By rising start; null stands for the colour of the style.</param>
readonly record struct Markup(string Text, IReadOnlyList<(int Start, SKColor? Color)> Colors)
{
    /// <summary>The plain signal colours of texts, as they are drawn: softer, to go with the rest.</summary>
    static readonly Dictionary<uint, SKColor> Softer = new()
    {
        [0xFF0000] = new(0xFF, 0x74, 0x66),
        [0x00FF00] = new(0x74, 0xE0, 0x8A),
        [0xFFFF00] = new(0xFF, 0xDC, 0x74),
        [0xFFDD40] = new(0xFF, 0xDC, 0x74),
    };

    /// <summary>
    /// Knows <c>&lt;#RRGGBB&gt;</c> and <c>&lt;color=#RRGGBB&gt;</c>, both up to <c>&lt;/color&gt;</c> or the next colour.
    /// Anything else in angle brackets is text.
    /// </summary>
    public static Markup Parse(string tagged)
    {
        if (!tagged.Contains('<')) return new(tagged, []);
        var text = new StringBuilder(tagged.Length);
        var colors = new List<(int, SKColor?)>();
        for (int i = 0; i < tagged.Length;)
        {
            if (tagged[i] == '<' && ReadTag(tagged.AsSpan(i), out int length, out var color))
            {
                colors.Add((text.Length, color));
                i += length;
            }
            else
            {
                text.Append(tagged[i++]);
            }
        }
        return new(text.ToString(), colors);
    }

    static bool ReadTag(ReadOnlySpan<char> text, out int length, out SKColor? color)
    {
        color = null;
        length = text.IndexOf('>') + 1;
        if (length == 0) return false;
        var tag = text[1..(length - 1)];
        if (tag.Equals("/color", StringComparison.OrdinalIgnoreCase)) return true;
        if (tag.StartsWith("color=", StringComparison.OrdinalIgnoreCase)) tag = tag["color=".Length..].Trim('"');
        if (tag.Length is not (7 or 9) || tag[0] != '#') return false;
        if (!uint.TryParse(tag[1..7], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgb)) return false;
        color = Softer.TryGetValue(rgb, out var softer) ? softer : new SKColor(rgb | 0xFF000000);
        return true;
    }
}

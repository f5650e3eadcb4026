using System.Globalization;

namespace Vorsk.Engine;

/// <summary>
/// Rare characters and symbols: hundreds of small font files, each for a few ranges, of which hardly any is ever opened.
/// </summary>
sealed class RareFaces : IDisposable
{
    readonly record struct Range(int First, int Last, FontFace Face);

    readonly List<Range> ranges = [];

    public RareFaces(string list)
    {
        foreach (string line in File.ReadLines(list))
        {
            string[] words = line.Split(' ');
            var face = new FontFace(Path.Combine(Path.GetDirectoryName(list)!, words[0]), 0, null) { Name = words[0] };
            foreach (string word in words.AsSpan(1))
            {
                string[] ends = word.Split('-');
                ranges.Add(new(Character(ends[0]), Character(ends[^1]), face));
            }
        }
    }

    public FontFace? For(int character)
    {
        foreach (var range in ranges)
            if (character >= range.First && character <= range.Last && range.Face.Has(character)) return range.Face;
        return null;
    }

    public void Dispose()
    {
        foreach (var range in ranges) range.Face.Dispose();
    }

    static int Character(string hexadecimal) =>
        int.Parse(hexadecimal, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
}

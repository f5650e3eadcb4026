using System.Buffers;
using System.Globalization;
using ICU4N.Text;

namespace Vorsk.Engine;

/// <summary>Finds the places where a text may go on in the next line.</summary>
static class LineBreaks
{
    /// <summary>With the letters of Vietnamese and the usual punctuation.</summary>
    static readonly SearchValues<char> Latin = SearchValues.Create([.. Range(0, 0x250), .. Range(0x1E00, 0x100),
        .. Range(0x2010, 0x20)]);
    static readonly Lazy<BreakIterator> Rules = new(() => BreakIterator.GetLineInstance(CultureInfo.InvariantCulture));

    /// <summary>Reads the full rules ahead of the first text that needs them.</summary>
    public static void Load() => _ = Rules.Value;

    /// <summary>
    /// Sets the entries before which a line may begin. Latin text breaks after spaces and hyphens; only the other scripts need
    /// the full rules with their Thai dictionary, which take a quarter of a second to load.
    /// </summary>
    public static void Find(string text, Span<bool> breaks)
    {
        if (text.AsSpan().ContainsAnyExcept(Latin)) FindByRules(text, breaks);
        else
            for (int i = 1; i < text.Length; i++)
                breaks[i] = text[i] != ' ' && (text[i - 1] == ' ' || (text[i - 1] == '-' && char.IsLetter(text[i])));
    }

    static IEnumerable<char> Range(int first, int count) => Enumerable.Range(first, count).Select(c => (char)c);

    static void FindByRules(string text, Span<bool> breaks)
    {
        lock (Rules)
        {
            var rules = Rules.Value;
            rules.SetText(text);
            for (int at = rules.Next(); at != BreakIterator.Done; at = rules.Next())
                if (at < text.Length) breaks[at] = true;
        }
    }
}

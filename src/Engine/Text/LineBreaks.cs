using System.Buffers;
using System.Globalization;
using ICU4N.Text;

namespace Vorsk.Engine;

/// <summary>Finds the places where a text may go on in the next line.</summary>
public static class LineBreaks
{
    /// <summary>With the letters of Vietnamese and the usual punctuation.</summary>
    static readonly SearchValues<char> Latin = SearchValues.Create([.. Range(0, 0x250), .. Range(0x1E00, 0x100),
        .. Range(0x2010, 0x20)]);
    static readonly Lazy<BreakIterator> Rules = new(() => BreakIterator.GetLineInstance(CultureInfo.InvariantCulture));

    /// <summary>Thai words that the dictionary takes for others, and names, which it doesn't have.</summary>
    static string[] whole =
    [
        "วายร้าย", "แห่ง", "กระโดด", "กลับ", "กลาง", "เหรอ", "โอกาส", "สกิล", "เลเวล", "ไอเทม", "โซเชียล", "คูลดาวน์", "คริติคอล",
    ];

    /// <summary>Reads the full rules ahead of the first text that needs them.</summary>
    public static void Load() => _ = Rules.Value;

    /// <summary>Lets no line tear these names.</summary>
    public static void KeepWhole(IEnumerable<string> names)
    {
        lock (Rules) whole = [.. whole.Union(names)];
    }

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
        MendThai(text, breaks);
    }

    /// <summary>The dictionary cuts pieces off words that it doesn't know, some of which nobody could say.</summary>
    static void MendThai(string text, Span<bool> breaks)
    {
        foreach (string word in whole)
            for (int at = text.IndexOf(word, StringComparison.Ordinal); at >= 0;
                at = text.IndexOf(word, at + word.Length, StringComparison.Ordinal))
            {
                var inside = breaks.Slice(at + 1, word.Length - 1);
                // It may be a part of a longer word.
                if (!inside.Contains(true)) continue;
                // The dictionary may have taken its first piece for the end of the word before.
                if (at > 0 && text[at - 1] is >= 'ก' and <= '๎') breaks[at] = true;
                inside.Clear();
            }
        for (int from = 0, at = 1; at <= text.Length; at++)
        {
            if (at < text.Length && !breaks[at]) continue;
            if (IsTorn(text.AsSpan(from, at - from)))
                foreach (int end in (ReadOnlySpan<int>)[from, at])
                    if (end > 0 && end < text.Length && text[end - 1] != ' ') breaks[end] = false;
            from = at;
        }
    }

    /// <summary>Without a vowel it takes two consonants that are heard.</summary>
    static bool IsTorn(ReadOnlySpan<char> piece)
    {
        int heard = 0;
        foreach (char letter in piece.TrimEnd(' '))
            switch (letter)
            {
                case >= 'ก' and <= 'ฮ': heard++; break;
                case '์': heard--; break;
                case '่' or '้' or '๊' or '๋': break;
                default: return false;
            }
        return heard < 2;
    }
}

using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Vorsk.Engine;

/// <summary>
/// A map in the form of a text: each line has a key, a tab and a value, in the order of the keys. Only the lines that are asked
/// for are read, however many there are.
/// </summary>
public sealed class TextMap(string text) : IReadOnlyDictionary<string, string>
{
    const char Tab = '\t', End = '\n';
    const string WrittenEnd = "\\n";

    public int Count => text.AsSpan().Count(End);
    public IEnumerable<string> Keys => this.Select(static entry => entry.Key);
    public IEnumerable<string> Values => this.Select(static entry => entry.Value);

    public string this[string key] => TryGetValue(key, out string? value) ? value : throw new KeyNotFoundException(key);

    public static TextMap Load(string path) => new(File.ReadAllText(path));

    public static string Write(IEnumerable<KeyValuePair<string, string>> entries) =>
        string.Concat(entries.OrderBy(static entry => entry.Key, StringComparer.Ordinal)
            .Select(static entry => $"{entry.Key}{Tab}{entry.Value.Replace($"{End}", WrittenEnd)}{End}"));

    public bool ContainsKey(string key) => TryGetValue(key, out _);

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value)
    {
        // The line lies between these two beginnings of lines.
        int from = 0, to = text.Length;
        while (from < to)
        {
            int middle = (from + to) / 2, start = text.AsSpan(from, middle - from).LastIndexOf(End) + 1 + from;
            var line = text.AsSpan(start, text.IndexOf(End, start) - start);
            int tab = line.IndexOf(Tab), order = key.AsSpan().SequenceCompareTo(line[..tab]);
            if (order == 0)
            {
                value = Read(line[(tab + 1)..]);
                return true;
            }
            if (order < 0) to = start;
            else from = start + line.Length + 1;
        }
        value = null;
        return false;
    }

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator()
    {
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf(End, start);
            int tab = text.IndexOf(Tab, start);
            yield return new(text[start..tab], Read(text.AsSpan(tab + 1, end - tab - 1)));
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static string Read(ReadOnlySpan<char> value) => value.ToString().Replace(WrittenEnd, $"{End}");
}

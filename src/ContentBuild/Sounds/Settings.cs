/*
 * Checks the words against the known ones when it is made, but reads a value as a number or as
 * seconds only when asked for it. The place is kept so that such a late fault can still name it.
 */
namespace Vorsk.ContentBuild.Sounds;

/// <summary>Pairs of a word and its value, as in "loud 0.5 after 80ms".</summary>
sealed class Settings
{
    readonly Dictionary<string, string> values = [];
    readonly Place place;

    public Settings(Place place, ReadOnlySpan<string> words, params ReadOnlySpan<string> known)
    {
        this.place = place;
        for (int i = 0; i < words.Length; i += 2)
        {
            if (!known.Contains(words[i])) throw place.Fault($"'{words[i]}' is none of {string.Join(", ", known)}");
            if (i + 1 == words.Length) throw place.Fault($"'{words[i]}' wants a value after it");
            // A word given twice keeps its last value.
            values[words[i]] = words[i + 1];
        }
    }

    public bool Has(string word) => values.ContainsKey(word);

    public string Text(string word, string otherwise) => values.GetValueOrDefault(word, otherwise);

    /// <summary>
    /// The fallback is only for a missing word; text that is there goes through the place's own
    /// reading.
    /// </summary>
    public float Number(string word, float otherwise) =>
        values.TryGetValue(word, out string? text) ? place.Number(text) : otherwise;

    public float Seconds(string word, float otherwise) =>
        values.TryGetValue(word, out string? text) ? place.Seconds(text) : otherwise;
}

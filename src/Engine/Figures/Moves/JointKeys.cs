using System.Globalization;
using System.Numerics;

namespace Vorsk.Engine;

/// <summary>The course of a joint's turn or place while a move runs.</summary>
public sealed class JointKeys
{
    readonly Key[] keys;

    JointKeys(Key[] keys) => this.keys = keys;

    /// <summary>
    /// Reads "time x y z; …": degrees or lengths added to the stance. "to" before the numbers means them as they are, whatever
    /// the stance; "rest" is the stance itself. A key may end with the ease that leads to it.
    /// </summary>
    public static JointKeys Parse(string text)
    {
        var keys = text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(ParseKey).ToArray();
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Time <= keys[i - 1].Time) throw new FormatException("The keys of a joint follow each other in time.");
        return keys.Length > 0 ? new(keys) : throw new FormatException("A joint needs at least one key.");
    }

    /// <param name="rest">The value in the stance.</param>
    public Vector3 At(float time, Vector3 rest)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value(rest);
        if (next == keys.Length) return keys[^1].Value(rest);
        Key from = keys[next - 1], to = keys[next];
        return Vector3.Lerp(from.Value(rest), to.Value(rest), to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }

    static Key ParseKey(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        var ease = Ease.InOutSine;
        if (words.Count > 2 && Enum.TryParse(words[^1], ignoreCase: true, out Ease named) && char.IsLetter(words[^1][0]))
        {
            ease = named;
            words.RemoveAt(words.Count - 1);
        }
        if (words is [var moment, "rest"]) return new(Number(moment), default, false, ease);
        bool absolute = words.Count > 1 && words[1] == "to";
        if (absolute) words.RemoveAt(1);
        return words is [var time, var x, var y, var z] ? new(Number(time), new(Number(x), Number(y), Number(z)), absolute, ease)
            : throw new FormatException(
                $"A key of a joint is 'time x y z', 'time to x y z' or 'time rest', not '{text.Trim()}'.");
    }

    static float Number(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number
        : throw new FormatException($"'{word}' is no number.");

    readonly record struct Key(float Time, Vector3 By, bool Absolute, Ease Ease)
    {
        public Vector3 Value(Vector3 rest) => Absolute ? By : rest + By;
    }
}

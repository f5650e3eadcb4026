using System.Globalization;

namespace Vorsk.Engine;

/// <summary>
/// What must hold among the parameters of an animator, as in "open", "!open", "Stage=2" or "Speed&gt;0.5"; several parts
/// separated by blanks must all hold.
/// </summary>
public sealed class Condition
{
    readonly (string Name, char Test, float Value)[] parts;

    Condition((string, char, float)[] parts) => this.parts = parts;

    public static Condition Parse(string text) =>
        new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParsePart)]);

    static (string, char, float) ParsePart(string text)
    {
        if (text[0] == '!') return (text[1..], '=', 0);
        int test = text.IndexOfAny(['=', '<', '>']);
        if (test < 0) return (text, '!', 0);
        return float.TryParse(text.AsSpan(test + 1), CultureInfo.InvariantCulture, out float value)
            ? (text[..test], text[test], value)
            : throw new FormatException($"'{text}' is no condition.");
    }

    internal bool Holds(AnimatorParameters parameters)
    {
        foreach (var (name, test, value) in parts)
        {
            float present = parameters.Get(name);
            bool holds = test switch
            {
                '=' => present == value,
                '<' => present < value,
                '>' => present > value,
                _ => present != 0,
            };
            if (!holds) return false;
        }
        return parts.Length > 0;
    }

    internal void UseTriggers(AnimatorParameters parameters)
    {
        foreach (var part in parts) parameters.UseTrigger(part.Name);
    }
}

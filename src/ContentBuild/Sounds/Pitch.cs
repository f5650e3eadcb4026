namespace Vorsk.ContentBuild.Sounds;

/// <summary>The names of notes.</summary>
static class Pitch
{
    const float A4 = 440;

    /// <summary>Semitones from C for the letters A to G.</summary>
    static readonly int[] Letters = [9, 11, 0, 2, 4, 5, 7];

    /// <summary>Hertz of a note such as "C4", "F#5" or "Bb3"; null if it is none.</summary>
    public static float? Parse(ReadOnlySpan<char> name)
    {
        if (name.Length is < 2 or > 3 || char.ToUpperInvariant(name[0]) is not (>= 'A' and <= 'G')
            || !char.IsAsciiDigit(name[^1]))
            return null;
        int shift = name.Length == 2 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => int.MaxValue };
        if (shift == int.MaxValue) return null;
        int semitones = Letters[char.ToUpperInvariant(name[0]) - 'A'] + shift + 12 * (name[^1] - '4');
        return A4 * MathF.Pow(2, (semitones - 9) / 12f);
    }
}

using System.Globalization;

namespace Vorsk.ContentBuild;

/// <summary>A line of a text file, for telling where a fault is.</summary>
readonly record struct Place(string File, int Line)
{
    public ContentException Fault(string message) => new(File, Line, message);

    public float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
            : throw Fault($"'{text}' is no number");

    /// <summary>A time such as "80ms" or "1.5s".</summary>
    public float Seconds(string text) =>
        text.EndsWith("ms", StringComparison.Ordinal) ? Number(text[..^2]) / 1000
            : text.EndsWith('s') ? Number(text[..^1])
            : throw Fault($"'{text}' is no time: write it like 80ms or 1.5s");
}

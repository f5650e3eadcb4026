using System.Globalization;

namespace Vorsk.Engine;

/// <summary>
/// Room at the inner edges, written as one length, two (sides, then top and bottom) or four (left, top, right, bottom).
/// </summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public static Padding Parse(string text)
    {
        var parts = text.Split(' ');
        Span<float> edges = stackalloc float[4];
        bool good = parts.Length is 1 or 2 or 4;
        for (int i = 0; good && i < 4; i++)
            good = float.TryParse(parts[i % parts.Length], CultureInfo.InvariantCulture, out edges[i]);
        if (good) return new(edges[0], edges[1], edges[2], edges[3]);
        throw new FormatException(
            $"'{text}' is no padding; write one length, two (sides, ends) or four (left, top, right, bottom).");
    }

    public float Along(Axis axis) => axis == Axis.X ? Left + Right : Top + Bottom;
}

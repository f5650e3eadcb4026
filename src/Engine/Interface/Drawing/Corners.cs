using System.Globalization;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// How round the corners are: a length, a part of the shorter side ("26%"), or four lengths from the upper left on.
/// </summary>
public readonly record struct Corners(float UpperLeft, float UpperRight, float LowerRight, float LowerLeft, bool Relative = false)
{
    public Corners(float all) : this(all, all, all, all) { }

    public float Largest => Math.Max(Math.Max(UpperLeft, UpperRight), Math.Max(LowerRight, LowerLeft));

    public static Corners Parse(string text)
    {
        if (text.EndsWith('%') && float.TryParse(text.AsSpan(0, text.Length - 1), CultureInfo.InvariantCulture, out float part))
            return new Corners(part / 100) with { Relative = true };
        var parts = text.Split(' ');
        Span<float> radii = stackalloc float[4];
        if (parts.Length is 1 or 4)
        {
            bool good = true;
            for (int i = 0; i < 4; i++)
                good &= float.TryParse(parts[i % parts.Length], CultureInfo.InvariantCulture, out radii[i]);
            if (good) return new(radii[0], radii[1], radii[2], radii[3]);
        }
        throw new FormatException($"'{text}' is no corner radius; write \"34\", \"26%\" or four lengths.");
    }

    /// <summary>The rounded rectangle, pulled in by a width on all sides.</summary>
    public SKRoundRect Round(SKRect rect, float inset)
    {
        float scale = Relative ? Math.Min(rect.Width, rect.Height) : 1;
        var round = new SKRoundRect();
        var inner = SKRect.Inflate(rect, -inset, -inset);
        if (inner.Width <= 0 || inner.Height <= 0) return round;
        round.SetRectRadii(inner, [At(UpperLeft), At(UpperRight), At(LowerRight), At(LowerLeft)]);
        return round;

        SKPoint At(float radius) => new(Math.Max(0, radius * scale - inset), Math.Max(0, radius * scale - inset));
    }
}

using System.Globalization;

namespace Vorsk.Engine;

/// <param name="In">Slope of the curve as it comes to the key.</param>
/// <param name="Out">Slope as it leaves the key.</param>
public readonly record struct CurveKey(float Time, float Value, float In, float Out);

/// <summary>A value over time through keys; before the first and after the last key it keeps their values.</summary>
public sealed class Curve
{
    readonly CurveKey[] keys;

    public Curve(params CurveKey[] keys)
    {
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Time <= keys[i - 1].Time)
                throw new ArgumentException("The keys of a curve follow each other in time.", nameof(keys));
        this.keys = keys;
    }

    /// <summary>A straight line from 0 to 1 within one second.</summary>
    public static Curve Linear { get; } = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>From the first to the last key.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time - keys[0].Time;

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        float span = to.Time - from.Time, t = (time - from.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.Out
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.In;
    }

    /// <summary>
    /// Reads "time value; time value; …". A key may end with the slopes before and after it; without them the lines to its
    /// neighbours are straight.
    /// </summary>
    public static Curve Parse(string text)
    {
        var keys = text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(ParseKey).ToArray();
        for (int i = 1; i < keys.Length; i++)
        {
            float slope = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
            if (float.IsNaN(keys[i - 1].Out)) keys[i - 1] = keys[i - 1] with { Out = slope };
            if (float.IsNaN(keys[i].In)) keys[i] = keys[i] with { In = slope };
        }
        return new([.. keys.Select(static k =>
            k with { In = float.IsNaN(k.In) ? 0 : k.In, Out = float.IsNaN(k.Out) ? 0 : k.Out })]);
    }

    static CurveKey ParseKey(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"'{parts[i]}' is no number.");
        return numbers switch
        {
            [var time, var value] => new(time, value, float.NaN, float.NaN),
            [var time, var value, var slopeIn, var slopeOut] => new(time, value, slopeIn, slopeOut),
            _ => throw new FormatException($"A key of a curve is 'time value' or 'time value slope slope', not '{text.Trim()}'."),
        };
    }
}

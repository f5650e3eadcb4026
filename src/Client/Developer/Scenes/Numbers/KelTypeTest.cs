using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Three ways to bring a number to whole thousandths.</summary>
public sealed class KelTypeTest : Diagnostic
{
    const float Epsilon = 0.001f;
    const int Samples = 1000, Seed = 123, Largest = 1_000_000;
    const float PerUnit = 100_000;

    public float Number
    {
        get;
        set => (field, Epsilon1, Epsilon2, Epsilon3) = (value, ApplyEpsilon1(value), ApplyEpsilon2(value), ApplyEpsilon3(value));
    }

    public float Epsilon1 { get; private set; }
    public float Epsilon2 { get; private set; }
    public float Epsilon3 { get; private set; }

    /// <summary>Loses what is too small.</summary>
    public static float ApplyEpsilon1(float v) => MathF.Truncate(v * 1000) / 1000;

    /// <summary>Keeps one thousandth of what is too small, and goes towards zero.</summary>
    public static float ApplyEpsilon2(float v)
    {
        if (Tiny(v) is { } least) return least;
        float whole = MathF.Truncate(v);
        return whole + Epsilon * MathF.Truncate((v - whole) / Epsilon);
    }

    /// <summary>Keeps one thousandth of what is too small, and goes down.</summary>
    /// <returns>The greatest number of the battle for one that is too large, which is reported.</returns>
    public static float ApplyEpsilon3(float v)
    {
        if (Tiny(v) is { } least) return least;
        try { return (float)(Convert.ToInt64(Math.Floor((double)v / Epsilon)) * (double)Epsilon); }
        catch (OverflowException e)
        {
            LogicLog.Error(string.Create(CultureInfo.InvariantCulture, $"======= {e.Message} value is {v}"));
            return FInt.MaxValue.ToFloat();
        }
    }

    /// <summary>Only faults are told.</summary>
    protected override void Started()
    {
        var random = new Random(Seed);
        for (int i = 0; i < Samples; i++) ApplyEpsilon3(random.Next(-Largest, Largest) / PerUnit);
    }

    static float? Tiny(float v) => v switch
    {
        > 0 and < Epsilon => Epsilon,
        < 0 and > -Epsilon => -Epsilon,
        _ => null,
    };
}

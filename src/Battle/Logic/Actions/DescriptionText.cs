using System.Globalization;

namespace KelGameLogic;

/// <summary>Writes numbers for the descriptions of skills.</summary>
public static class DescriptionText
{
    /// <summary>The nearest half: 0.75 gives "1", 0.6 gives "0.5".</summary>
    public static string RoundToHalf(FInt value)
    {
        int halves = FInt.Round(value * 2).ToInt();
        return Whole(halves / 2) + (halves % 2 == 0 ? "" : ".5");
    }

    /// <summary>Seconds to the nearest half, with their unit.</summary>
    public static string Seconds(uint milliseconds) => RoundToHalf((FInt)milliseconds / 1000) + "s";

    public static string Percent(long value) => Whole(value) + "%";

    /// <summary>How far a percentage is from the unchanged 100.</summary>
    public static string PercentChange(long percent) => Percent(Math.Abs(percent - 100));

    public static string Whole(long value) => value.ToString(CultureInfo.InvariantCulture);
}

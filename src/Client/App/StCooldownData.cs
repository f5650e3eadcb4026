/*
 * Keeps a duration both as calendar parts and as TotalSeconds. Init adds the parts up to the
 * total, UpdateFromTotalSeconds splits a total into parts, and Deduct goes through the latter. The
 * setters are private, so callers can't change one form without the other. Being a struct, it is
 * copied on assignment, and Deduct changes only the copy it is called on.
 */
using System.Globalization;

namespace Vorsk.Client;

/// <summary>A length of time in the units of a calendar whose months all have 31 days.</summary>
/// <remarks>Spare: for code.</remarks>
public struct StCooldownData
{
    const long MinuteSeconds = 60, HourSeconds = 3600, DaySeconds = 86400;
    const long MonthSeconds = 31 * DaySeconds, YearSeconds = 12 * MonthSeconds;

    public static readonly StCooldownData Zero;

    public StCooldownData(long year, long month, long day, long hour, long minute, double second)
    {
        (Year, Month, Day, Hour, Minute, Second) = (year, month, day, hour, minute, second);
        Init();
    }

    public long Year { get; private set; }
    public long Month { get; private set; }
    public long Day { get; private set; }
    public long Hour { get; private set; }
    public long Minute { get; private set; }
    public double Second { get; private set; }
    public double TotalSeconds { get; private set; }

    /// <summary>The whole seconds beyond full minutes.</summary>
    public readonly long Seconds => (long)Math.Floor(TotalSeconds) % MinuteSeconds;

    /// <summary>
    /// Parts may exceed their unit: 90 minutes count as 5400 seconds and stay 90 until
    /// UpdateFromTotalSeconds makes them 1 hour and 30 minutes.
    /// </summary>
    public void Init() => TotalSeconds =
        Second + (Year * YearSeconds + Month * MonthSeconds + Day * DaySeconds + Hour * HourSeconds + Minute * MinuteSeconds);

    public void UpdateFromTotalSeconds(double seconds)
    {
        TotalSeconds = seconds;
        double left = seconds;
        // Largest unit first, since each step leaves its remainder to the next: 90061.5 becomes 1
        // day, 1 hour, 1 minute and 1.5 seconds.
        Year = Take(ref left, YearSeconds);
        Month = Take(ref left, MonthSeconds);
        Day = Take(ref left, DaySeconds);
        Hour = Take(ref left, HourSeconds);
        Minute = Take(ref left, MinuteSeconds);
        Second = left;
    }

    /// <summary>Lets time pass; nothing is left at the least.</summary>
    public void Deduct(float seconds) => UpdateFromTotalSeconds(Math.Max(0, TotalSeconds - seconds));

    public override string ToString()
    {
        Init();
        string date = $"year: {Year} month: {Month} day: {Day} hour: {Hour} minute: {Minute}";
        return string.Create(CultureInfo.InvariantCulture, $"{date} second: {Seconds} total seconds: {TotalSeconds}");
    }

    static long Take(ref double seconds, long unit)
    {
        // Rounds down, not towards zero: a total of -1 would become year -1 with 32140799 seconds
        // left over, which Deduct prevents by stopping at 0.
        long whole = (long)Math.Floor(seconds / unit);
        seconds -= whole * unit;
        return whole;
    }
}

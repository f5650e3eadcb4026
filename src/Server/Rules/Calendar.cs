using System.Globalization;

namespace Vorsk.Server;

/// <summary>The day and the week that a moment lies in. Their names are in the order of time.</summary>
sealed class Calendar(long now, TimeZoneInfo zone)
{
    /// <summary>24 hours, in milliseconds.</summary>
    public const long FullDay = 24 * 60 * 60 * 1000;

    /// <summary>The name of all time.</summary>
    public const string Ever = "";

    readonly DateOnly today =
        DateOnly.FromDateTime(TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(now), zone).DateTime);

    DateOnly Monday => today.AddDays(-(((int)today.DayOfWeek + 6) % 7));

    public string Today => Day(0);
    public string ThisWeek => Name(Monday) + " week";

    /// <summary>Milliseconds since 1970.</summary>
    public long DayEnds => DayBegins(1);

    public long DayBegins(int daysAhead) => Midnight(today.AddDays(daysAhead));

    public long WeekEnds => Midnight(Monday.AddDays(7));

    /// <summary>Days since some day long ago.</summary>
    public int DayNumber => today.DayNumber;

    /// <summary>How many days ago a moment was; 0 for one of today or later.</summary>
    public int DaysSince(long moment) => Math.Max(0, today.DayNumber - new Calendar(moment, zone).today.DayNumber);

    /// <summary>The name of a day that is over.</summary>
    public string Day(int daysAgo) => Name(today.AddDays(-daysAgo));

    static string Name(DateOnly day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>In some zones the clocks change at midnight, so that it comes twice or not at all.</summary>
    long Midnight(DateOnly day)
    {
        var time = day.ToDateTime(TimeOnly.MinValue);
        while (zone.IsInvalidTime(time)) time = time.AddMinutes(15);
        var offset = zone.IsAmbiguousTime(time) ? zone.GetAmbiguousTimeOffsets(time).Max() : zone.GetUtcOffset(time);
        return new DateTimeOffset(time, offset).ToUnixTimeMilliseconds();
    }
}

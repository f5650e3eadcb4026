namespace Vorsk.Client;

/// <summary>Writes how long something takes, in the player's language.</summary>
public static class TimeText
{
    /// <summary>As in 1d 03h 11m 20s, without the parts that are still 0.</summary>
    public static string Whole(TimeSpan time) =>
        Write([.. Parts(time).SkipWhile(static part => part is { Count: 0, Unit: not "#TIME_SECONDS" })]);

    /// <summary>Hours, minutes and, if wanted, seconds. Whole days are not shown.</summary>
    public static string Clock(TimeSpan time, bool hasSeconds) => Write(Parts(time)[1..(hasSeconds ? 4 : 3)]);

    /// <summary>How long it is until a time of the server, in milliseconds. Days count as hours.</summary>
    public static string Until(long millis)
    {
        var left = ServerClock.Until(millis);
        return LocalizationManager.Text("#TIME_HOURS_MINUTES", (int)left.TotalHours, left.Minutes);
    }

    static (string Unit, int Count)[] Parts(TimeSpan time) =>
        [("#TIME_DAYS", time.Days), ("#TIME_HOURS", time.Hours), ("#TIME_MINUTES", time.Minutes), ("#TIME_SECONDS", time.Seconds)];

    static string Write((string Unit, int Count)[] parts) =>
        string.Join(' ', parts.Select(static part => LocalizationManager.Text(part.Unit, part.Count)));
}

namespace Vorsk.Client;

/// <summary>
/// Points in time as the server sends them: seconds or milliseconds since the beginning of 1970, in universal time.
/// </summary>
public static class TimeUtil
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    public static double SecondsSinceEpoch => ToEpochSeconds(DateTime.UtcNow);

    /// <summary>Whole seconds, rounded down.</summary>
    public static double ToEpochSeconds(DateTime dt) => Math.Floor((dt - Epoch).TotalSeconds);

    public static DateTime FromEpochSeconds(double totalSeconds) => Epoch.AddSeconds(totalSeconds);

    public static DateTime FromEpochMillis(long totalMillis) => Epoch.AddMilliseconds(totalMillis);

    public static string ToHourMinFormat(DateTime dt) => $"{dt.Hour}H {dt.Minute}M";

    /// <summary>How far away a time is, before or behind us.</summary>
    public static TimeSpan GetTimeDiffFromUtcNow(DateTime dt) => (dt - DateTime.UtcNow).Duration();

    public static TimeSpan GetTimeDiffFromUtcNow(long millisFromUtc) => GetTimeDiffFromUtcNow(FromEpochMillis(millisFromUtc));
}

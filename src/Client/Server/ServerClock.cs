namespace endpoint;

/// <summary>The server's time, which every countdown reads. It runs on by itself between the answers that tell it.</summary>
public sealed class ServerClock
{
    TimeSpan ahead;

    /// <summary>What moves it on.</summary>
    public TimeProvider Source { get; set; } = TimeProvider.System;

    public static ServerClock Instance => SingleInstances.Get<ServerClock>();

    /// <summary>In universal time.</summary>
    public static DateTime Now => Instance.Source.GetUtcNow().UtcDateTime + Instance.ahead;

    /// <summary>How long it is until a time that the server named in milliseconds; less than nothing for one that is past.</summary>
    public static TimeSpan Until(long millis) => TimeUtil.FromEpochMillis(millis) - Now;

    /// <param name="millis">The server's present time.</param>
    public void Set(long millis) => ahead = TimeUtil.FromEpochMillis(millis) - Source.GetUtcNow().UtcDateTime;
}

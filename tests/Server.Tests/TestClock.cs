namespace Vorsk.Server.Tests;

/// <summary>A clock that moves when it is told to. It begins on a Wednesday at noon.</summary>
sealed class TestClock : TimeProvider
{
    DateTimeOffset now = new(2026, 7, 1, 12, 0, 0, TimeSpan.Zero);

    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Utc;

    /// <summary>How fast timers run. The time of day stands still all the same.</summary>
    public int Speed { get; init; } = 1;

    public override long GetTimestamp() => base.GetTimestamp() * Speed;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        base.CreateTimer(callback, state, Shorten(dueTime), Shorten(period));

    TimeSpan Shorten(TimeSpan time) => time > TimeSpan.Zero ? time / Speed : time;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => now;

    public void Set(DateTimeOffset time) => now = time;

    public void Wait(TimeSpan time) => now += time;
}

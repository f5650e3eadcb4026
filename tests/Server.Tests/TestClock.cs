namespace Vorsk.Server.Tests;

/// <summary>A clock that moves when it is told to. It begins on a Wednesday at noon.</summary>
sealed class TestClock : TimeProvider
{
    DateTimeOffset now = new(2026, 7, 1, 12, 0, 0, TimeSpan.Zero);

    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => now;

    public void Set(DateTimeOffset time) => now = time;

    public void Wait(TimeSpan time) => now += time;
}

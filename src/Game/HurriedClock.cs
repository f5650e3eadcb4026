namespace Vorsk.Game;

/// <summary>This machine's time and what unattended runs have skipped of it.</summary>
sealed class HurriedClock : TimeProvider
{
    long skipped, last;

    /// <summary>Lets time pass. What has passed by itself since the last call counts towards it.</summary>
    public void Skip(float seconds)
    {
        double passed = base.GetElapsedTime(last, last = base.GetTimestamp()).TotalSeconds;
        Interlocked.Add(ref skipped, (long)(Math.Max(0, seconds - passed) * TimeSpan.TicksPerSecond));
    }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddTicks(Interlocked.Read(ref skipped));

    /// <summary>Rooms of battles go by it.</summary>
    public override long GetTimestamp() =>
        base.GetTimestamp() + (long)(new TimeSpan(Interlocked.Read(ref skipped)).TotalSeconds * TimestampFrequency);
}

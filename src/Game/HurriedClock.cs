namespace Vorsk.Game;

/// <summary>This machine's time and what unattended runs have skipped of it.</summary>
sealed class HurriedClock : TimeProvider
{
    long skipped;

    public void Skip(float seconds) => Interlocked.Add(ref skipped, (long)(seconds * TimeSpan.TicksPerSecond));

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddTicks(Interlocked.Read(ref skipped));
}

namespace Vorsk.Client.Tests;

/// <summary>Stands still until the test moves it on.</summary>
sealed class ManualClock : TimeProvider
{
    DateTimeOffset now = new(2030, 6, 3, 12, 0, 0, TimeSpan.Zero);

    /// <summary>As the server writes times.</summary>
    public long Millis => now.ToUnixTimeMilliseconds();

    public void Advance(double seconds) => now = now.AddSeconds(seconds);

    public override DateTimeOffset GetUtcNow() => now;
}

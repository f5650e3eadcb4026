namespace Vorsk.Game.Tests;

public sealed class HurriedClockTests
{
    /// <summary>Battles would stand still if it went back.</summary>
    [Fact]
    public void ItGoesOnHoweverMuchWasSkipped()
    {
        var clock = new HurriedClock();
        clock.Skip(0);
        long start = clock.GetTimestamp();
        for (int i = 0; i < 10; i++) clock.Skip(1000);
        Assert.InRange(clock.GetElapsedTime(start).TotalSeconds, 9999, 10_010);
    }
}

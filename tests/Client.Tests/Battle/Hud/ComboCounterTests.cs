namespace Vorsk.Client.Tests;

public sealed class ComboCounterTests
{
    [Theory]
    // The window of 2 seconds is 40 steps; its last moment still counts.
    [InlineData(140, 2)]
    [InlineData(141, 1)]
    public void HitsBelongTogetherWithinTheWindow(uint secondHit, uint hits)
    {
        var combo = new ComboCounter();
        combo.RegisterHit(1, 100, 2);
        combo.RegisterHit(1, secondHit, 2);
        Assert.Equal(hits, combo.Hits);
    }
}

namespace Vorsk.Client.Tests;

public sealed class IndicatorPhasesTests
{
    [Theory]
    [InlineData(0, 2, 9)]
    [InlineData(22, 4, 18)]
    // What is cut off from both parts can be a step together.
    [InlineData(20, 3, 16)]
    public void BothPartsAreSpreadOverTheTimeUntilTheBlow(uint total, uint growth, uint fill) =>
        Assert.Equal(new IndicatorPhases(growth, fill), IndicatorPhases.Of(growth: 120, fill: 480, total));

    [Theory]
    [InlineData(1, 0.5f, 0)]
    [InlineData(2, 1, 0)]
    [InlineData(4, 1, 0.5f)]
    [InlineData(9, 1, 1)]
    public void TheMarkGrowsAndThenFills(float age, float grown, float filled) =>
        Assert.Equal((grown, filled), new IndicatorPhases(Growth: 2, Fill: 4).At(age));
}

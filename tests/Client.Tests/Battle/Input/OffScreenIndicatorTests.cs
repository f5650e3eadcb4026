namespace Vorsk.Client.Tests;

public sealed class OffScreenIndicatorTests
{
    [Theory]
    [InlineData(2000, 1000, -900, 450, 330)]
    [InlineData(2000, 1000, -900, -450, -450)]
    [InlineData(2000, 1000, 0, 450, 450)]
    [InlineData(1000, 2000, -450, 900, 900)]
    public void MarksOfALyingWindowStayBelowTheHeroesIcons(float width, float height, float x, float y, float expected)
    {
        var indicator = new OffScreenIndicator { Corner = new(700, 170) };
        Assert.Equal(new(x, expected), indicator.BelowCorner(new(x, y), new(width, height)));
    }
}

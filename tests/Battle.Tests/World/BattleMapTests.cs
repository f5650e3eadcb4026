namespace KelGameLogic.Tests;

public sealed class BattleMapTests
{
    readonly BattleMap map = new(new(20, 10));

    [Theory]
    [InlineData("0,0", "3,4", "3,4")]
    [InlineData("0,2", "30,2", "9,2")]
    [InlineData("0,0", "-18,4", "-9,2")]
    [InlineData("3,0", "3,-30", "3,-4")]
    [InlineData("0,0", "18,8", "9,4")]
    [InlineData("15,0", "15,0", "9,0")]
    [InlineData("0,9", "30,9", "9,4")]
    public void AWayOutOfTheFieldEndsAtItsBorder(string from, string to, string end) =>
        Assert.Equal(Vector(end), map.ClampToMap(Vector(from), Vector(to), margin: 1));

    [Theory]
    [InlineData("8,3", "0,0")]
    [InlineData("9.5,0", "-0.5,0")]
    [InlineData("-9.5,4.5", "0.5,-0.5")]
    public void ACircleIsPushedBackInside(string position, string correction) =>
        Assert.Equal(Vector(correction), map.GetBoundaryCorrection(Vector(position), radius: 1));

    [Fact]
    public void TheBorderIsInside()
    {
        Assert.True(map.IsInsideMap(new(9, -4), margin: 1));
        Assert.False(map.IsInsideMap(new(9 + FInt.Epsilon, 0), margin: 1));
    }

    static FVector Vector(string text)
    {
        string[] parts = text.Split(',');
        return new(FInt.Parse(parts[0]), FInt.Parse(parts[1]));
    }
}

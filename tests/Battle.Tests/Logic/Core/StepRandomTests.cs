namespace KelGameLogic.Tests;

public sealed class StepRandomTests
{
    [Fact]
    public void AStepAlwaysDrawsTheSameNumbers()
    {
        var random = new StepRandom(0);
        Assert.Equal((int)(unchecked(2147483647u * 134775813 + 1) % 2147483647), random.Next());

        random = new StepRandom(7);
        var first = (random.Next(100), random.Next(5, 9), random.Next());
        random = new StepRandom(7);
        Assert.Equal(first, (random.Next(100), random.Next(5, 9), random.Next()));
    }

    [Fact]
    public void EqualBoundsDrawNothing()
    {
        var (random, other) = (new StepRandom(3), new StepRandom(3));
        Assert.Equal(4, random.Next(4, 4));
        Assert.Equal(FInt.One, random.Next(FInt.One, 1 + FInt.Half));
        Assert.Equal(other.Next(), random.Next());
    }
}

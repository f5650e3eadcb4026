using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class FieldPointsTests
{
    [Theory]
    [InlineData(1 / 8192f, 0)]
    [InlineData(3 / 8192f, 2)]
    [InlineData(-3 / 8192f, -2)]
    [InlineData(1f, 4096)]
    public void PointsOfTheSceneAreRoundedToThoseOfTheBattle(float value, long raw)
    {
        var point = new Vector3(value, 5, 2).OnField();
        Assert.Equal((raw, 8192), (point.x.RawValue, point.y.RawValue));
        Assert.Equal(new Vector3(raw / 4096f, 0, 2), point.OnGround());
    }
}

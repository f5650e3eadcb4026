namespace KelGameLogic.Tests;

public sealed class ObstacleShapeTests
{
    [Theory]
    [InlineData(0, 0, 0, 2048, 0, "2048 -2048 2048 2048 -2048 2048 -2048 -2048")]
    [InlineData(0, 8192, -4096, 12288, 6434, "10219 -10247 10261 2041 6165 2055 6123 -10233")]
    [InlineData(1, 0, 0, 4096, 0,
        "-1229 -2048 -1229 1225 -2048 1225 -2048 -2048 | 2048 1229 2048 2048 -2048 2048 -2048 1229 "
        + "| 2048 -2048 2048 1225 1229 1225 1229 -2048")]
    public void StandsTurnedAndScaledWithItsCornersAnticlockwise(
        int template, long x, long y, long scaleX, long angle, string polygons)
    {
        ObstacleShape shape = new(template, new(Raw(x), Raw(y)), Raw(scaleX), FInt.Half, Raw(angle));
        Assert.Equal(polygons, string.Join(" | ", shape.Polygons.Select(p => string.Join(' ', p.Select(c => $"{c.x} {c.y}")))));
    }

    static FInt Raw(long raw) => FInt.FromRaw(raw);
}

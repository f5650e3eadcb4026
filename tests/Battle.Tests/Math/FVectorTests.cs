/*
 * Checks FVector: its three kinds of unit vector, lengths, the form in which it is sent, and
 * turning. Components are compared as raw numbers, because a difference of one unit already counts
 * as another result. The local Raw builds vectors from such numbers, while the plain constructor
 * takes whole ones.
 */
namespace KelGameLogic.Tests;

public sealed class FVectorTests
{
    /// <summary>
    /// For (3, 4) the exact direction is 2457.6, 3276.8 raw: Normalized and NormalizedInside cut
    /// it, NormalizedOutside goes away from zero. A zero vector stays zero except outside, where it
    /// becomes (1, 1). The short vector (1000, 3) gives 4100, so a normalized component can exceed
    /// 4096.
    /// </summary>
    [Theory]
    [InlineData(12288, 16384, 2457, 3276, 2457, 3276, 2458, 3277)]
    [InlineData(0, 0, 0, 0, 0, 0, 1, 1)]
    [InlineData(4096, 0, 4096, 0, 4096, 0, 4096, 0)]
    [InlineData(-4096, 4096, -2896, 2896, -2896, 2896, -2897, 2897)]
    [InlineData(1000, 3, 4100, 12, 4099, 11, 4100, 12)]
    public void Directions(long x, long y, long nx, long ny, long insideX, long insideY, long outsideX, long outsideY)
    {
        FVector v = Raw(x, y);
        Assert.Equal(Raw(nx, ny), v.Normalized);
        Assert.Equal(Raw(insideX, insideY), v.NormalizedInside);
        Assert.Equal(Raw(outsideX, outsideY), v.NormalizedOutside);
    }

    [Fact]
    public void Lengths()
    {
        FVector v = new(3, 4);
        Assert.Equal((5, 25), ((int)v.Length, (int)v.SqrLength));
        // The distance is exactly 5, which tells the strict test from the one that includes the
        // border.
        Assert.False(FVector.IsWithin(v, FVector.Zero, 5));
        Assert.True(FVector.IsWithinOrOn(v, FVector.Zero, 5));
    }

    [Fact]
    public void TravelsAsRawNumbers()
    {
        FVector v = new(-FInt.Half, 2);
        Assert.Equal("""{"x":-2048,"y":8192}""", JsonText.ToJson(v.ToDictionary()));
        Assert.Equal(v, new(JsonText.FromJson("""{"x":-2048,"y":8192}""")!));
        // A missing y counts as zero, and a boxed int is accepted as a raw number.
        Assert.Equal(new(1, 0), new FVector(new Dictionary<string, object?> { ["x"] = 4096 }));
    }

    [Fact]
    public void DividesByTheSmallestNumberInPlaceOfZero() =>
        Assert.Equal(Raw(3 * 4096, -4096), FVector.SafeDivide(Raw(3, -1), 0));

    /// <summary>
    /// Turning keeps the length of the first vector and takes the direction from the second. In the
    /// last case the target is about 1.4 degrees away, less than the 30 allowed, so the result
    /// points at it with length 2. With 0 degrees nothing moves.
    /// </summary>
    [Theory]
    [InlineData(4096, 0, 0, 4096, 0, 0, 4096)]
    [InlineData(4096, 0, 0, 4096, 30, 3550, 2048)]
    [InlineData(4096, 0, 0, -4096, 30, 3547, -2072)]
    [InlineData(8192, 0, 4096, 100, 30, 8190, 198)]
    public void TurnsNoFartherThanAllowed(long x, long y, long toX, long toY, int maxDegrees, long resultX, long resultY) =>
        Assert.Equal(Raw(resultX, resultY), FVector.RotateTowards(Raw(x, y), Raw(toX, toY), maxDegrees));

    [Fact]
    public void Turns()
    {
        Assert.Equal(0, FVector.Angle(new(3, 4), FVector.Zero));
        Assert.Equal(Raw(2048, 3547), FVector.RotateByCosine(FVector.Right, FInt.Half, counterClockwise: true));
        Assert.Equal(Raw(2048, -3547), FVector.RotateByCosine(FVector.Right, FInt.Half, counterClockwise: false));
        // No angle has a cosine of -2, so the vector comes back unturned.
        Assert.Equal(FVector.Right, FVector.RotateByCosine(FVector.Right, -2, counterClockwise: true));
        Assert.Equal(new(3, -4), FVector.Reflect(new(3, 4), FVector.Up));
    }

    static FVector Raw(long x, long y) => new(FInt.FromRaw(x), FInt.FromRaw(y));
}

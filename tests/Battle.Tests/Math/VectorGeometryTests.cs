/*
 * Checks the geometry of FVector: rays, segments and lines against circles, points and circles
 * against polygons, and the edges of a cone of view. The cases sit on borders, where a touch has
 * to count as a hit or not. Small whole coordinates keep the expected results easy to work out by
 * hand.
 */
namespace KelGameLogic.Tests;

public sealed class VectorGeometryTests
{
    static readonly FVector[] square = [new(0, 0), new(2, 0), new(2, 2), new(0, 2)];

    /// <summary>
    /// The ray and the segment describe the same way and have to agree. In the first case the start
    /// lies inside the circle, yet it is no hit because the centre is behind. In the last the
    /// centre lies beyond the end, but the circle reaches back to 9.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 2, 10, false)] // behind the start
    [InlineData(5, 0, 1, 10, true)]
    [InlineData(5, 1, 1, 10, true)] // touches
    [InlineData(5, 2, 1, 10, false)]
    [InlineData(12, 0, 1, 10, false)] // beyond the end
    [InlineData(11, 0, 2, 10, true)]
    public void RayAgainstCircle(int centerX, int centerY, int radius, int length, bool hits)
    {
        Assert.Equal(hits, FVector.RayHitsCircle(new(centerX, centerY), radius, FVector.Zero, FVector.Right, length));
        Assert.Equal(hits, FVector.SegmentHitsCircle(new(centerX, centerY), radius, FVector.Zero, new(length, 0)));
    }

    [Fact]
    public void LineThroughCircle()
    {
        // At height 1 a circle of radius 2 is crossed at x = ±√3, raw 7094. The first point is the
        // one farther along the line's direction.
        Assert.True(FVector.LineCircleIntersections(FVector.Zero, 2, new(-5, 1), new(5, 1), out FVector far, out FVector near));
        Assert.Equal((Raw(7094, 4096), Raw(-7094, 4096)), (far, near));
        Assert.False(FVector.LineCircleIntersections(FVector.Zero, 2, new(-5, 3), new(5, 3), out _, out _));
        // Two equal points give no direction, so there is no line to intersect.
        Assert.False(FVector.LineCircleIntersections(FVector.Zero, 2, FVector.One, FVector.One, out _, out _));
    }

    [Fact]
    public void DistanceFromLine()
    {
        Assert.Equal(4, FVector.SqrDistanceToLine(new(1, 2), FVector.Zero, FVector.Right));
        // The offset leads from the line to the point, so its sign tells the side.
        Assert.Equal(new(0, 2), FVector.OffsetFromLine(new(1, 2), FVector.Zero, FVector.Right));
        Assert.Equal(new(0, -2), FVector.OffsetFromLine(new(1, -2), FVector.Zero, FVector.Right));
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 0, true)] // corner
    [InlineData(2, 1, true)] // right edge
    [InlineData(3, 1, false)]
    [InlineData(1, 3, false)]
    [InlineData(1, -1, false)]
    [InlineData(0, -1, false)] // below a corner
    public void PointAgainstPolygon(int x, int y, bool inside) => Assert.Equal(inside, FVector.PointInPolygon(new(x, y), square));

    [Fact]
    public void CircleAgainstPolygon()
    {
        // The square's edges are farther from (1, 1) than the radius, so this hit comes from the
        // centre being inside. The other centre lies 1 below the bottom edge, out of reach for a
        // radius of one half.
        Assert.True(FVector.CircleIntersectsPolygon(FVector.One, FInt.Half, square));
        Assert.True(FVector.CircleIntersectsPolygon(new(1, -1), FInt.FromParts(1, 500), square));
        Assert.False(FVector.CircleIntersectsPolygon(new(1, -1), FInt.Half, square));
    }

    /// <summary>
    /// The first two points span the way made, and on an axis where they differ the first has to be
    /// level with the goal or past it. (5, 3) is past it along x but not along y, so it fails.
    /// </summary>
    [Theory]
    [InlineData(5, 5, true)]
    [InlineData(4, 4, true)]
    [InlineData(5, 3, false)]
    [InlineData(0, 5, true)] // no way along x: only y counts
    [InlineData(0, 3, false)]
    public void ReachesAPoint(int x, int y, bool reached) =>
        Assert.Equal(reached, FVector.HasReachedPoint(new(x, y), FVector.Zero, new(4, 4)));

    [Fact]
    public void TangentsOfACircle()
    {
        Assert.True(FVector.ConeEdgePoints(FVector.Zero, new(5, 0), 3, out FVector left, out FVector right));
        // These are not the points of touch. They lie on the tangents as far out as the centre:
        // the sine is 3/5 and the cosine 4/5, which at distance 5 gives about (4, 3).
        Assert.Equal((Raw(16385, 12285), Raw(16385, -12285)), (left, right));
        Assert.True(FVector.ConeEdgePoints(FVector.Zero, FVector.Right, 0, out left, out right));
        Assert.Equal((FVector.Up, FVector.Down), (left, right));
        // From inside the circle there is no tangent.
        Assert.False(FVector.ConeEdgePoints(FVector.Zero, new(5, 0), 6, out _, out _));
        Assert.False(FVector.ConeEdgePoints(FVector.One, FVector.One, 6, out _, out _));
    }

    static FVector Raw(long x, long y) => new(FInt.FromRaw(x), FInt.FromRaw(y));
}

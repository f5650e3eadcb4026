namespace KelGameLogic.Tests;

public sealed class FGeometryTests
{
    static readonly FVector[] triangle = [new(0, 0), new(4, 0), new(0, 4)];

    [Theory]
    [InlineData(0, 0, new long[] { 0, 0 })]
    [InlineData(3, 1, new long[] { 0, 3072, 6144, 9216, 12288 })]
    [InlineData(1, 1, new long[] { 0, 2048, 4096 })]
    public void SamplesASegment(int length, int step, long[] xs) =>
        Assert.Equal(xs, FGeometry.SamplePoints(int.Max(step, 1), FVector.Zero, new(length, 0)).Select(p => p.x.RawValue));

    [Theory]
    [InlineData(3, 1, true, false, false)]
    [InlineData(-1, 5, false, true, false)]
    [InlineData(0, -2, false, false, true)]
    [InlineData(0, 0, false, false, true)]
    public void DirectionsAgainstTheXAxis(int x, int y, bool same, bool opposite, bool perpendicular) =>
        Assert.Equal((same, opposite, perpendicular), (FGeometry.IsSameDirection(FVector.Right, new(x, y)),
            FGeometry.IsOppositeDirection(FVector.Right, new(x, y)), FGeometry.IsPerpendicular(FVector.Right, new(x, y))));

    [Theory]
    [InlineData(0, 0, 2, 2, 0, 2, 2, 0, true)]
    [InlineData(0, 0, 2, 2, 2, 2, 4, 0, false)] // common end
    [InlineData(0, 0, 2, 0, 1, 0, 3, 0, false)] // on one line
    [InlineData(0, 0, 1, 1, 0, 4, 4, 0, false)]
    public void SegmentAgainstSegment(int ax, int ay, int bx, int by, int cx, int cy, int dx, int dy, bool cross) =>
        Assert.Equal(cross, FGeometry.SegmentsCross(new(ax, ay), new(bx, by), new(cx, cy), new(dx, dy)));

    [Theory]
    [InlineData(-3, 0, 3, 0, true)]
    [InlineData(0, 0, 0, 0, true)]
    [InlineData(1, 1, 1, 1, true)]
    [InlineData(1, 2, 1, 1, true)] // touches the corner
    [InlineData(3, 0, 2, 0, false)] // ends before it
    [InlineData(2, -3, 2, 3, false)]
    public void SegmentAgainstRectangle(int ax, int ay, int bx, int by, bool touch) =>
        Assert.Equal(touch, FGeometry.LineIntersectsRect(new(ax, ay), new(bx, by), new(FVector.Zero, new(2, 2))));

    [Theory]
    [InlineData(1, 1, true, true)]
    [InlineData(2, 0, false, true)]
    [InlineData(3, 3, false, false)]
    public void PointAgainstConvexPolygon(int x, int y, bool inside, bool insideOrOn)
    {
        Assert.Equal(inside, FPolygon.ContainsPoint(new(x, y), triangle));
        Assert.Equal(insideOrOn, FPolygon.ContainsPoint(new(x, y), triangle, inclusive: true));
    }

    [Fact]
    public void FewPointsMakeNoPolygon()
    {
        Assert.True(FPolygon.ContainsPoint(new(9, 9), triangle[..2]));
        Assert.False(FPolygon.ContainsPoint(FVector.Zero, triangle[..1]));
        Assert.Null(FPolygon.GetBounds(triangle[..2]));
        Assert.Equal((FVector.Zero, new FVector(4, 4)), FPolygon.GetBounds(triangle));
    }

    [Fact]
    public void CentresRoundDifferently()
    {
        FVector[] odd = [new(FInt.FromRaw(-3), 0), new(0, 0), new(0, 1)];
        Assert.Equal(-2, FPolygon.GetBoundsCenter(odd).x.RawValue);
        Assert.Equal(-1, FPolygon.GetBoundsMean(odd).x.RawValue);
    }

    [Fact]
    public void SegmentAgainstPolygon()
    {
        Assert.True(FPolygon.SegmentOverlapsPolygon(new(-1, 1), new(1, 1), triangle));
        Assert.True(FPolygon.SegmentOverlapsPolygon(new(1, 1), new(1, 2), triangle));
        Assert.False(FPolygon.SegmentOverlapsPolygon(new(1, 1), new(4, 0), triangle));
    }
}

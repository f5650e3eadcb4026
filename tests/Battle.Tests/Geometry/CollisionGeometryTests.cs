namespace KelGameLogic.Tests;

public sealed class CollisionGeometryTests
{
    static readonly FVector a = FVector.Zero, b = new(10, 0);

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(0, -1, -1)]
    [InlineData(7, 0, 0)]
    public void SidesOfALine(int x, int y, int side) =>
        Assert.Equal(side, CollisionGeometry.LeftOf(FVector.Zero, FVector.Right, new(x, y)));

    [Fact]
    public void NearestPointOfASegment()
    {
        Assert.Equal(new(5, 0), CollisionGeometry.ClosestPointOnSegment(a, b, new(5, 3)));
        Assert.Equal(b, CollisionGeometry.ClosestPointOnSegment(a, b, new(12, 3)));
        Assert.Equal(b, CollisionGeometry.ClosestPointOnSegment(b, b, a));
        Assert.Equal(100, CollisionGeometry.DistanceSquaredToSegment(b, b, a));
    }

    [Theory]
    [InlineData(2048, true, 6144)] // on the blocked side
    [InlineData(4096, true, 8192)]
    [InlineData(-2048, true, 2048)]
    [InlineData(-4096, true, 0)] // touches
    [InlineData(-4200, false, 0)]
    public void DepthInAWall(long y, bool touches, long depth)
    {
        FVector center = new(5, FInt.FromRaw(y));
        Assert.Equal(touches, CollisionGeometry.CircleSegmentPenetration(center, 1, a, b, out FInt measured));
        Assert.Equal(depth, measured.RawValue);
    }

    [Theory]
    [InlineData(5, -1, 5, -2)]
    [InlineData(5, 1, 5, -2)] // out of the blocked side
    [InlineData(5, 0, 5, -2)]
    [InlineData(5, -3, 5, -3)]
    [InlineData(11, 0, 12, 0)] // round the end
    [InlineData(-1, 0, -2, 0)]
    [InlineData(10, 0, 10, -2)]
    public void AWallPutsACircleBesideItself(int x, int y, int besideX, int besideY) =>
        Assert.Equal(new(besideX, besideY), CollisionGeometry.BesideWall(new(x, y), 2, a, b));

    [Fact]
    public void ASweepFindsTheFirstTouch()
    {
        Assert.True(CollisionGeometry.SweepCircleAgainstSegment(new(5, -8), new(5, 8), 1, a, b, out SegmentHit hit));
        Assert.InRange(hit.Start.y.ToInt(), -2, -1);
        Assert.False(CollisionGeometry.SweepCircleAgainstSegment(new(5, -8), new(5, -2), 1, a, b, out hit));
        Assert.Equal(0, hit.Depth);
        Assert.True(CollisionGeometry.SweepCircleAgainstSegment(new(5, 0), new(5, 0), 1, a, b, out _));
    }

    [Fact]
    public void AWallOnlyPushesAgainstTheMovement()
    {
        Assert.Equal(new(0, -2), CollisionGeometry.WallCorrection(2, FVector.Right, new(5, -3), new(5, 1)));
        Assert.Equal(FVector.Zero, CollisionGeometry.WallCorrection(2, FVector.Right, new(5, 3), new(5, -1)));

        SegmentHit hit = new(new(5, -2), new(5, -1), 1);
        Assert.Equal(new(0, -3), CollisionGeometry.WallCorrectionFromHit(hit, FVector.Right, new(5, -3), new(5, 1)));
    }

    [Fact]
    public void WedgesHoldTheirRimsAndGrow()
    {
        Wedge wedge = new(FVector.Zero, new(1, 1), new(-1, 1));
        Assert.Equal((new FVector(-1, 1), new FVector(1, 1)), (wedge.FirstRim, wedge.SecondRim));
        Assert.True(wedge.Contains(new(3, 3)) && wedge.Contains(new(-3, 3)) && wedge.Contains(new(0, 9)));
        Assert.False(wedge.Contains(new(3, 2)));

        Assert.False(wedge.MergeWith(new(FVector.Zero, new(1, -1), new(1, 0))));
        Assert.True(wedge.MergeWith(new(FVector.Zero, new(0, 1), new(1, 0))));
        Assert.Equal((new FVector(-1, 1), new FVector(1, 0)), (wedge.FirstRim, wedge.SecondRim));
    }
}

namespace KelGameLogic;

/// <summary>Points and circles against lines. A wall blocks its left side; its right side is free.</summary>
public static class CollisionGeometry
{
    // The shortest piece of a movement that a sweep still halves: 1/32.
    static FInt ShortestPiece => FInt.FromRaw(128);

    /// <summary>Positive when c lies to the left of the line from a to b, 0 on the line.</summary>
    public static FInt LeftOf(FVector a, FVector b, FVector c) => FVector.Cross(a - c, b - a);

    public static FInt DistanceSquaredToSegment(FVector a, FVector b, FVector point) =>
        FVector.SqrDistance(point, ClosestPointOnSegment(a, b, point));

    /// <summary>b for a segment without length.</summary>
    public static FVector ClosestPointOnSegment(FVector a, FVector b, FVector point)
    {
        FVector segment = b - a;
        FInt sqrLength = segment.SqrLength;
        if (sqrLength == 0)
            return b;
        FInt share = FVector.Dot(point - a, segment) / sqrLength;
        return share < 0 ? a : share > 1 ? b : a + share * segment;
    }

    /// <summary>
    /// Whether a circle touches a wall, and how far it must move to stand wholly on the free side: less than its radius from
    /// there, more from the blocked side.
    /// </summary>
    public static bool CircleSegmentPenetration(FVector center, FInt radius, FVector a, FVector b, out FInt depth)
    {
        depth = FInt.Zero;
        FInt sqrDistance = DistanceSquaredToSegment(a, b, center);
        if (sqrDistance > radius * radius)
            return false;
        FInt distance = FInt.Sqrt(sqrDistance);
        depth = LeftOf(a, b, center) > 0 ? radius + distance : radius - distance;
        return true;
    }

    /// <summary>
    /// Where a circle goes that overlaps a wall: straight out on the free side, or round an end of the wall. Others stay.
    /// </summary>
    public static FVector BesideWall(FVector center, FInt radius, FVector a, FVector b)
    {
        FVector nearest = ClosestPointOnSegment(a, b, center), offset = center - nearest;
        if (offset.SqrLength >= radius * radius)
            return center;
        bool isAtEnd = (nearest == a || nearest == b) && offset != FVector.Zero;
        FVector free = isAtEnd ? offset : FVector.PerpendicularClockwise(b - a);
        return nearest + free.Normalized * radius;
    }

    /// <summary>
    /// Whether a moving circle touches a wall, found by halving the movement. The hit is the earliest short piece of it whose
    /// surrounding circle touches.
    /// </summary>
    public static bool SweepCircleAgainstSegment(
        FVector start, FVector end, FInt radius, FVector a, FVector b, out SegmentHit hit)
    {
        FInt shortest = FInt.Max(radius / 4, ShortestPiece);
        return Sweep(start, end, radius, shortest * shortest, a, b, out hit);
    }

    static bool Sweep(FVector start, FVector end, FInt radius, FInt sqrShortest, FVector a, FVector b, out SegmentHit hit)
    {
        FVector movement = end - start, half = movement / 2, middle = start + half;
        bool touches = CircleSegmentPenetration(middle, radius + half.Length, a, b, out FInt depth);
        hit = new(start, end, depth);
        if (!touches || movement.SqrLength < sqrShortest)
            return touches;
        return Sweep(start, middle, radius, sqrShortest, a, b, out hit)
            || Sweep(middle, end, radius, sqrShortest, a, b, out hit);
    }

    /// <summary>What to add to the end of a movement that a sweep has stopped at a wall.</summary>
    public static FVector WallCorrectionFromHit(in SegmentHit hit, FVector wallDirection, FVector start, FVector end) =>
        WallCorrection(hit.End - end, hit.Depth, wallDirection, end - start);

    /// <summary>What to add to the end of a movement to bring it so far out of a wall.</summary>
    public static FVector WallCorrection(FInt depth, FVector wallDirection, FVector start, FVector end) =>
        WallCorrection(FVector.Zero, depth, wallDirection, end - start);

    // A correction never pushes further along the movement.
    static FVector WallCorrection(FVector back, FInt depth, FVector wallDirection, FVector movement)
    {
        FVector correction = back + FVector.PerpendicularClockwise(wallDirection).Normalized * depth;
        return FVector.Dot(correction.Normalized, movement.Normalized) <= 0 ? correction : FVector.Zero;
    }
}

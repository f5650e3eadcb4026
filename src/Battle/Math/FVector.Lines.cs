namespace KelGameLogic;

public readonly partial struct FVector
{
    /// <summary>Rounding can make the result negative near the line.</summary>
    public static FInt SqrDistanceToLine(FVector point, FVector a, FVector b) =>
        SqrDistanceToLine(point - a, (b - a).Normalized);

    /// <summary>The way at a right angle from the line through a and b to the point.</summary>
    public static FVector OffsetFromLine(FVector point, FVector a, FVector b)
    {
        FVector v = point - a, direction = (b - a).Normalized;
        FInt distance = FInt.Sqrt(FInt.Max(SqrDistanceToLine(v, direction), FInt.Zero));
        FVector right = PerpendicularClockwise(direction);
        return (Cross(v, direction) < 0 ? -right : right) * distance;
    }

    static FInt SqrDistanceToLine(FVector v, FVector direction) => v.SqrLength - FInt.Square(Dot(v, direction));

    /// <summary>
    /// Whether a ray meets a circle within its length. A centre behind the start never counts, even when the circle covers
    /// the start.
    /// </summary>
    public static bool RayHitsCircle(FVector center, FInt radius, FVector start, FVector direction, FInt length)
    {
        FVector v = center - start;
        FInt along = Dot(v, direction);
        if (along < 0)
            return false;
        FInt room = radius * radius - (v.SqrLength - along * along);
        return room >= 0 && (along < length || along < length + FInt.Sqrt(room));
    }

    public static bool SegmentHitsCircle(FVector center, FInt radius, FVector a, FVector b) =>
        RayHitsCircle(center, radius, a, (b - a).Normalize(out FInt length), length);

    /// <summary>Where the line through a and b enters and leaves a circle: first the point farther towards b.</summary>
    public static bool LineCircleIntersections(
        FVector center, FInt radius, FVector a, FVector b, out FVector first, out FVector second)
    {
        first = second = Zero;
        FVector toCenter = center - a, direction = (b - a).Normalized;
        if (direction == Zero || !FInt.SolveQuadratic(
                direction.SqrLength, -(2 * Dot(toCenter, direction)), toCenter.SqrLength - radius * radius,
                out FInt far, out FInt near))
            return false;
        first = direction * far + a;
        second = direction * near + a;
        return true;
    }

    /// <summary>Whether the point lies at or beyond b on the way from a, judged by each axis alone.</summary>
    public static bool HasReachedPoint(FVector point, FVector a, FVector b)
    {
        if (point.x == a.x)
            return HasReached(point.y, a.y, b.y);
        return HasReached(point.x, a.x, b.x) && (point.y == a.y || HasReached(point.y, a.y, b.y));
    }

    static bool HasReached(FInt value, FInt a, FInt b) => (value >= b && b >= a) || (a >= b && b >= value);

    /// <summary>
    /// The points on both tangents from the apex to a circle, as far away as its centre: first the left one. There are none
    /// when the circle covers the apex.
    /// </summary>
    public static bool ConeEdgePoints(FVector apex, FVector center, FInt radius, out FVector left, out FVector right)
    {
        left = right = Zero;
        FVector v = center - apex;
        FInt distance = v.Length;
        if (distance == 0)
            return false;
        FInt sine = radius / distance;
        if (sine > 1)
            return false;
        FInt cosine = FInt.Sqrt(1 - sine * sine);
        left = Rotate(v, cosine, sine);
        right = Rotate(v, cosine, -sine);
        if (left == right)
        {
            right = PerpendicularClockwise(v);
            left = -right;
        }
        left += apex;
        right += apex;
        return true;
    }
}

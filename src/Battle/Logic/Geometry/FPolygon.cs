namespace KelGameLogic;

/// <summary>Convex polygons, their corners in anticlockwise order.</summary>
public static class FPolygon
{
    /// <summary>Whether a point lies inside, not on the border. Two corners hold every point, fewer hold none.</summary>
    public static bool ContainsPoint(FVector point, IReadOnlyList<FVector> polygon) =>
        polygon.Count == 2 || (polygon.Count > 2 && ContainsPoint(point, polygon, inclusive: false));

    public static bool ContainsPoint(FVector point, IReadOnlyList<FVector> polygon, bool inclusive)
    {
        for (int i = 0; i < polygon.Count; i++)
        {
            FInt side = CollisionGeometry.LeftOf(Before(polygon, i), polygon[i], point);
            if (side < 0 || (side == 0 && !inclusive))
                return false;
        }
        return true;
    }

    /// <summary>The corners of the least rectangle around a polygon; none for fewer than three points.</summary>
    public static (FVector Min, FVector Max)? GetBounds(IReadOnlyList<FVector> polygon)
    {
        if (polygon.Count < 3)
            return null;
        FVector min = polygon[0], max = min;
        for (int i = 1; i < polygon.Count; i++)
        {
            FVector point = polygon[i];
            min = new(FInt.Min(min.x, point.x), FInt.Min(min.y, point.y));
            max = new(FInt.Max(max.x, point.x), FInt.Max(max.y, point.y));
        }
        return (min, max);
    }

    /// <summary>The centre of the bounds of at least three points, an odd raw unit rounded down.</summary>
    public static FVector GetBoundsCenter(IReadOnlyList<FVector> polygon)
    {
        (FVector min, FVector max) = GetBounds(polygon)!.Value;
        return FVector.Lerp(min, max, FInt.Half);
    }

    /// <summary>The same centre with an odd raw unit rounded towards zero; one unit never becomes zero.</summary>
    public static FVector GetBoundsMean(IReadOnlyList<FVector> polygon)
    {
        (FVector min, FVector max) = GetBounds(polygon)!.Value;
        return (min + max) / 2;
    }

    /// <summary>Whether a segment crosses an edge or lies wholly inside.</summary>
    /// <remarks>Spare: for code.</remarks>
    public static bool SegmentOverlapsPolygon(FVector a, FVector b, IReadOnlyList<FVector> polygon)
    {
        if (polygon.Count < 2)
            return false;
        for (int i = 0; i < polygon.Count; i++)
            if (FGeometry.SegmentsCross(a, b, Before(polygon, i), polygon[i]))
                return true;
        return ContainsPoint(a, polygon, inclusive: false) && ContainsPoint(b, polygon, inclusive: false);
    }

    static FVector Before(IReadOnlyList<FVector> polygon, int i) => polygon[i == 0 ? polygon.Count - 1 : i - 1];
}

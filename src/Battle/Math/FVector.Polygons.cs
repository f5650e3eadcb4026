namespace KelGameLogic;

/// <summary>Polygons are their corners in order; the last edge closes them.</summary>
public readonly partial struct FVector
{
    /// <summary>Counts the edges above the point, so the polygon may have any shape. A corner lies inside.</summary>
    public static bool PointInPolygon(FVector point, IReadOnlyList<FVector> polygon)
    {
        int count = polygon.Count;
        bool inside = false;
        for (int i = 0; i < count; i++)
        {
            FVector corner = polygon[i] - point;
            if (corner == Zero)
                return true;
            FVector next = polygon[(i + 1) % count] - point;
            if (corner.x == next.x || !AreOnOneSide(corner.x, -next.x) || Cross(corner, next) / (corner.x - next.x) < 0)
                continue;
            // A corner right above the point belongs to two edges, which count as one unless the outline turns back there.
            if (corner.x == 0 && !AreOnOneSide(polygon[(i + count - 1) % count].x - point.x, next.x))
                continue;
            inside = !inside;
        }
        return inside;
    }

    static bool AreOnOneSide(FInt a, FInt b) => (a >= 0 && b >= 0) || (a <= 0 && b <= 0);

    public static bool CircleIntersectsPolygon(FVector center, FInt radius, IReadOnlyList<FVector> polygon)
    {
        for (int i = 1; i <= polygon.Count; i++)
            if (SegmentHitsCircle(center, radius, polygon[i - 1], polygon[i % polygon.Count]))
                return true;
        return PointInPolygon(center, polygon);
    }
}

namespace KelGameLogic;

/// <summary>Segments, lines and rectangles.</summary>
/// <remarks>Spare: for code.</remarks>
public static class FGeometry
{
    public static bool IsSameDirection(FVector a, FVector b) => FVector.Dot(a, b) > 0;
    public static bool IsOppositeDirection(FVector a, FVector b) => FVector.Dot(a, b) < 0;
    public static bool IsPerpendicular(FVector a, FVector b) => FVector.Dot(a, b) == 0;

    /// <summary>Points from a to b, both included, at equal distances of at most one step.</summary>
    public static List<FVector> SamplePoints(FInt step, FVector a, FVector b)
    {
        int last = (FVector.Distance(a, b) / step).ToInt() + 1;
        List<FVector> points = new(last + 1);
        for (int i = 0; i <= last; i++)
            points.Add(FVector.Lerp(a, b, NearestFraction(i, last)));
        return points;
    }

    // Halves go to the even neighbour.
    static FInt NearestFraction(int part, int whole)
    {
        (long raw, long rest) = Math.DivRem(part * FInt.OneRaw, whole);
        return FInt.FromRaw(2 * rest > whole || (2 * rest == whole && long.IsOddInteger(raw)) ? raw + 1 : raw);
    }

    /// <summary>Whether segment a-b crosses segment c-d; touching ends and parallel segments do not.</summary>
    public static bool SegmentsCross(FVector a, FVector b, FVector c, FVector d)
    {
        FVector first = b - a, second = d - c, between = d - a;
        FInt area = FVector.Cross(first, second);
        if (area == 0)
            return false;
        FInt alongFirst = FVector.Cross(between, second) / area, alongSecond = FVector.Cross(first, between) / area;
        return alongFirst > 0 && alongFirst < 1 && alongSecond > 0 && alongSecond < 1;
    }

    /// <summary>Whether an endless line touches a rectangle.</summary>
    public static bool LineCrossesRect(FVector point, FVector direction, FRect rect)
    {
        FInt bottomLeft = FVector.Cross(rect.BottomLeft - point, direction);
        FInt topRight = FVector.Cross(rect.TopRight - point, direction);
        FInt bottomRight = FVector.Cross(rect.BottomRight - point, direction);
        FInt topLeft = FVector.Cross(rect.TopLeft - point, direction);
        return bottomLeft * topRight <= 0 || topRight * bottomRight <= 0 || bottomRight * topLeft <= 0;
    }

    /// <summary>Whether segment a-b touches a rectangle.</summary>
    public static bool LineIntersectsRect(FVector a, FVector b, FRect rect)
    {
        FVector corner = rect.BottomLeft;
        return LineCrossesRect(a, (b - a).Normalized, rect)
            && FRange.Overlaps(new(corner.x, corner.x + rect.Size.x), FRange.Between(a.x, b.x))
            && FRange.Overlaps(new(corner.y, corner.y + rect.Size.y), FRange.Between(a.y, b.y));
    }
}

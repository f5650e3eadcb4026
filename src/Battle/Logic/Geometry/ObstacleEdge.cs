namespace KelGameLogic;

/// <summary>One side of an obstacle's polygon. Its left side is blocked, its right side is free.</summary>
public readonly record struct ObstacleEdge(FVector Start, FVector End)
{
    public FVector Direction { get; } = (End - Start).Normalized;

    /// <summary>The sides of a closed polygon; none with fewer than two corners.</summary>
    public static ObstacleEdge[] Around(IReadOnlyList<FVector> corners)
    {
        if (corners.Count < 2)
            return [];
        var edges = new ObstacleEdge[corners.Count];
        for (int i = 0; i < edges.Length; i++)
            edges[i] = new(corners[i], corners[(i + 1) % edges.Length]);
        return edges;
    }

    /// <summary>
    /// A quick test that leaves out only edges whose distance, measured with all its rounding, is no less than the range.
    /// </summary>
    internal bool IsBeyond(FVector point, FInt range)
    {
        // The nearest point of an edge is rounded by up to one raw unit.
        FInt margin = range + FInt.FromRaw(2);
        return FInt.Min(Start.x, End.x) - point.x >= margin || point.x - FInt.Max(Start.x, End.x) >= margin
            || FInt.Min(Start.y, End.y) - point.y >= margin || point.y - FInt.Max(Start.y, End.y) >= margin;
    }
}

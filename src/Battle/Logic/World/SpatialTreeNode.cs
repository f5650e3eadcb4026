namespace KelGameLogic;

/// <summary>The box around some items that stand side by side in a tree's list.</summary>
struct SpatialTreeNode
{
    public FVector BoundsMin, BoundsMax;
    public int FirstIndex, LastIndex;

    /// <summary>The nodes inside this one follow it up to here; its own number when it has none.</summary>
    public int LastInside;

    public readonly FInt SqrDistance(FVector point) =>
        SqrGap(BoundsMin.x, BoundsMax.x, point.x) + SqrGap(BoundsMin.y, BoundsMax.y, point.y);

    static FInt SqrGap(FInt min, FInt max, FInt value) => FInt.Square(FInt.Max(FInt.Zero, FInt.Max(min - value, value - max)));
}

namespace KelGameLogic;

/// <summary>
/// Orders points anticlockwise around an origin, beginning straight below it; of two in the same direction the farther first.
/// </summary>
public readonly record struct AntiClockwiseFVectorComparer(FVector Origin) : IComparer<FVector>
{
    public int Compare(FVector a, FVector b)
    {
        FVector fromA = a - Origin, fromB = b - Origin;
        int byAngle = AngleFromUp(fromB).CompareTo(AngleFromUp(fromA));
        return byAngle != 0 ? byAngle : fromB.SqrLength.CompareTo(fromA.SqrLength);
    }

    static FInt AngleFromUp(FVector v) => FInt.Atan2(v.x, v.y);
}

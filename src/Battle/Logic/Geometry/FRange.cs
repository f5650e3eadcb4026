namespace KelGameLogic;

/// <summary>All numbers from the least to the greatest, both included.</summary>
/// <remarks>Spare: for code.</remarks>
public readonly record struct FRange(FInt Min, FInt Max)
{
    /// <summary>The range between two numbers in any order.</summary>
    public static FRange Between(FInt a, FInt b) => a < b ? new(a, b) : new(b, a);

    public static bool Overlaps(FRange a, FRange b) => b.Min <= a.Max && a.Min <= b.Max;
}

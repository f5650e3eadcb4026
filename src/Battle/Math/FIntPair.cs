namespace KelGameLogic;

/// <summary>Two numbers ordered by the first, then by the second.</summary>
/// <remarks>Spare: for code.</remarks>
public readonly record struct FIntPair(FInt First, FInt Second)
{
    public static bool Less(FIntPair a, FIntPair b) => a.First < b.First || (a.First == b.First && a.Second < b.Second);
    public static bool LessOrEqual(FIntPair a, FIntPair b) => a == b || Less(a, b);
}

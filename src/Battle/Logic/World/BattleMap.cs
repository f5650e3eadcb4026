namespace KelGameLogic;

/// <summary>The playing field of a level: a rectangle around the origin.</summary>
[Shared]
public sealed class BattleMap(FVector size)
{
    public FVector Size { get; } = size;

    /// <summary>Where heroes enter the battle.</summary>
    public static FVector HeroSpawnPosition => new(0, -14);

    /// <summary>The border belongs to the field.</summary>
    public bool Contains(FVector position) =>
        FInt.Abs(position.x) <= Size.x * FInt.Half && FInt.Abs(position.y) <= Size.y * FInt.Half;

    /// <summary>What brings a circle back inside the border; zero while it is inside.</summary>
    public FVector GetBoundaryCorrection(FVector position, FInt radius)
    {
        FInt halfWidth = Size.x / 2, halfHeight = Size.y / 2;
        FInt right = FInt.Max(0, position.x + radius - halfWidth), left = FInt.Max(0, -halfWidth - position.x + radius);
        FInt top = FInt.Max(0, position.y + radius - halfHeight), bottom = FInt.Max(0, -halfHeight - position.y + radius);
        return new(left - right, bottom - top);
    }
}

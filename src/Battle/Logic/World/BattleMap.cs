namespace KelGameLogic;

/// <summary>The playing field of a level: a rectangle around the origin.</summary>
[Shared]
public sealed class BattleMap(FVector size)
{
    public FVector Size { get; } = size;

    /// <summary>The border belongs to the field.</summary>
    public bool Contains(FVector position) =>
        FInt.Abs(position.x) <= Size.x * FInt.Half && FInt.Abs(position.y) <= Size.y * FInt.Half;
}

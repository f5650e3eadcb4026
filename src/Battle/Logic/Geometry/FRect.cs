namespace KelGameLogic;

/// <summary>A rectangle along the axes.</summary>
/// <remarks>Spare: for code.</remarks>
public readonly record struct FRect(FVector Center, FVector Size)
{
    public FVector TopLeft => new(Center.x - Size.x / 2, Center.y + Size.y / 2);
    public FVector TopRight => new(Center.x + Size.x / 2, Center.y + Size.y / 2);
    public FVector BottomLeft => new(Center.x - Size.x / 2, Center.y - Size.y / 2);
    public FVector BottomRight => new(Center.x + Size.x / 2, Center.y - Size.y / 2);

    public override string ToString() => $"{Center} {Size}";
}

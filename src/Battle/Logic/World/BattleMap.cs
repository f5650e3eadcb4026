namespace KelGameLogic;

/// <summary>The playing field of a level: a rectangle around the origin. A margin makes it smaller on every side.</summary>
[Shared]
public sealed class BattleMap(FVector size)
{
    public FVector Size { get; } = size;

    /// <summary>Where heroes enter the battle.</summary>
    public static FVector HeroSpawnPosition => new(0, -14);

    /// <summary>The border belongs to the field.</summary>
    public bool IsInsideMap(FVector position, FInt margin)
    {
        FVector half = HalfSize(margin);
        return -half.x <= position.x && position.x <= half.x && -half.y <= position.y && position.y <= half.y;
    }

    /// <summary>What brings a circle back into the field; zero while it is inside.</summary>
    public FVector GetBoundaryCorrection(FVector position, FInt radius)
    {
        FVector half = HalfSize(FInt.Zero);
        return new(Correction(position.x, half.x, radius), Correction(position.y, half.y, radius));
    }

    /// <summary>The direction of a way; for a circle that touches the border, along there instead of out of the field.</summary>
    public FVector DirectionOf(FVector way, FVector position, FInt radius)
    {
        FVector half = HalfSize(radius);
        return new FVector(KeepInside(way.x, position.x, half.x), KeepInside(way.y, position.y, half.y)).Normalized;
    }

    /// <summary>The target, or the point where the way to it from the origin leaves the field.</summary>
    public FVector ClampToMap(FVector origin, FVector target, FInt margin)
    {
        if (IsInsideMap(target, margin)) return target;
        FVector half = HalfSize(margin), way = target - origin;
        FVector edge = new(way.x < 0 ? -half.x : half.x, way.y < 0 ? -half.y : half.y);
        FInt untilX = Share(edge.x - origin.x, way.x), untilY = Share(edge.y - origin.y, way.y);
        FVector met = way == FVector.Zero ? target
            : untilX <= untilY ? new(edge.x, origin.y + way.y * untilX)
            : new(origin.x + way.x * untilY, edge.y);
        // An origin outside the field has no such point.
        return new(FInt.Clamp(met.x, -half.x, half.x), FInt.Clamp(met.y, -half.y, half.y));
    }

    FVector HalfSize(FInt margin) => new(Size.x / 2 - margin, Size.y / 2 - margin);

    static FInt KeepInside(FInt way, FInt position, FInt half) =>
        way > 0 && position >= half || way < 0 && position <= -half ? FInt.Zero : way;

    static FInt Correction(FInt position, FInt half, FInt radius) =>
        FInt.Max(FInt.Zero, radius - half - position) - FInt.Max(FInt.Zero, position + radius - half);

    /// <summary>The share of a way after which it has come so far.</summary>
    static FInt Share(FInt distance, FInt way) => way == 0 ? FInt.MaxValue : FInt.Abs(distance / way);
}

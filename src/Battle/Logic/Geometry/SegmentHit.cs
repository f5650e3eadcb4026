namespace KelGameLogic;

/// <summary>
/// The piece of a movement in which a circle touches a wall, and how deep the circle around that piece reaches.
/// </summary>
public readonly record struct SegmentHit(FVector Start, FVector End, FInt Depth);

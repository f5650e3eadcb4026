namespace KelGameLogic;

/// <summary>A fan with its tip, the point at its end in the middle, and the direction between them.</summary>
public readonly record struct FanArea(FVector Apex, FVector AimPoint, FVector Direction);

/// <summary>A rectangle that runs from the middle of its near side.</summary>
public readonly record struct RectangleArea(FVector Start, FVector Direction, FInt Length);

/// <summary>How a skill moves and turns its area. Offsets are seen along the area: y runs ahead.</summary>
/// <param name="FollowOffsetEnd">The area points to its moved end instead of keeping its direction.</param>
public readonly record struct AreaPlacement(FInt RotationDegrees, FVector StartOffset, FVector EndOffset, bool FollowOffsetEnd);

public static partial class TargetQueries
{
    /// <summary>A point beside another one: the offset's y runs along the facing.</summary>
    public static FVector LocalToWorld(FVector origin, FVector facing, FVector offset, bool ignoreFacing) =>
        ignoreFacing || facing == FVector.Zero ? origin + offset : origin + Turn(offset, ClampToUnit(facing));

    /// <summary>Brings each coordinate on its own into -1 to 1.</summary>
    public static FVector ClampToUnit(FVector v) => new(FInt.Clamp(v.x, -1, 1), FInt.Clamp(v.y, -1, 1));

    /// <param name="startOffsetInWorld">The start offset is not turned with the area.</param>
    /// <param name="endOffsetInWorld">Nor is the end offset, and the placement's rotation is left out.</param>
    public static FanArea PlaceFan(FanArea area, AreaPlacement placement, bool startOffsetInWorld, bool endOffsetInWorld)
    {
        FVector way = area.AimPoint - area.Apex, ahead = way.Normalized;
        FVector apex = area.Apex + (startOffsetInWorld ? placement.StartOffset : Turn(placement.StartOffset, ahead));
        FVector aimPoint;
        if (endOffsetInWorld)
        {
            aimPoint = apex + way + placement.EndOffset;
        }
        else
        {
            FVector end = area.AimPoint + Turn(placement.EndOffset, ahead);
            FVector direction = placement.FollowOffsetEnd ? (end - apex).Normalized : ahead;
            aimPoint = apex + FVector.RotateDegrees(direction * way.Length, placement.RotationDegrees);
        }
        return new(apex, aimPoint, (aimPoint - apex).Normalized);
    }

    /// <inheritdoc cref="PlaceFan"/>
    public static RectangleArea PlaceRectangle(
        RectangleArea area, AreaPlacement placement, bool startOffsetInWorld, bool endOffsetInWorld)
    {
        FVector ahead = area.Direction.Normalized;
        FVector start = area.Start + (startOffsetInWorld ? placement.StartOffset : Turn(placement.StartOffset, ahead));
        if (endOffsetInWorld)
            return area with { Start = start, Direction = area.Start + area.Direction + placement.EndOffset - start };
        FVector end = area.Start + area.Direction * area.Length + Turn(placement.EndOffset, ahead);
        FVector direction = placement.FollowOffsetEnd ? (end - start).Normalized : ahead;
        return area with { Start = start, Direction = FVector.RotateDegrees(direction, placement.RotationDegrees) };
    }

    /// <summary>Turns an offset whose y runs ahead into the world.</summary>
    static FVector Turn(FVector offset, FVector ahead) =>
        FVector.RotateByCosine(offset, FVector.Dot(FVector.Up, ahead), FVector.Cross(FVector.Up, ahead) >= 0);
}

namespace KelGameLogic;

/// <summary>
/// Searches for the units in an area, nearest first. A unit is in it when its <see cref="EntityState.HitRadius"/>
/// reaches into it. The answers are good until the tree of the battle is built again.
/// </summary>
public static partial class TargetQueries
{
    public static ReadOnlySpan<UnitEntity> UnitsInCircle<TFilter>(
        GameState state, TFilter filter, FVector centre, FInt radius, ReadOnlySpan<UnitEntity> exclude = default)
        where TFilter : ITargetFilter =>
        Find(state, filter, state.Space.UnitsInRange(centre, radius + state.Space.MaxHitRadius), new Circle(radius), exclude);

    /// <param name="start">The middle of the near side.</param>
    /// <param name="direction">A unit vector.</param>
    public static ReadOnlySpan<UnitEntity> UnitsInRectangle<TFilter>(
        GameState state, TFilter filter, FVector start, FVector direction, FInt width, FInt length,
        ReadOnlySpan<UnitEntity> exclude = default)
        where TFilter : ITargetFilter
    {
        FInt largest = state.Space.MaxHitRadius;
        FInt sqrRange = 10 * (FInt.Square(width / 2 + largest) + FInt.Square(length / 2 + largest));
        ReadOnlySpan<NearObject> near = state.Space.UnitsInRangeSquared(start + direction * (length / 2), sqrRange);
        return Find(state, filter, near, new Rectangle(start, direction, width, length), exclude);
    }

    /// <param name="apex">The tip of the fan.</param>
    /// <param name="aimPoint">Any point on its middle line.</param>
    /// <param name="angle">The whole opening in degrees.</param>
    public static ReadOnlySpan<UnitEntity> UnitsInFan<TFilter>(
        GameState state, TFilter filter, FVector apex, FVector aimPoint, FInt radius, FInt angle,
        ReadOnlySpan<UnitEntity> exclude = default)
        where TFilter : ITargetFilter
    {
        ReadOnlySpan<NearObject> near = state.Space.UnitsInRange(apex, radius + state.Space.MaxHitRadius);
        return Find(state, filter, near, new Fan(apex, (aimPoint - apex).Normalized, radius, angle), exclude);
    }

    /// <summary>Whether a fan reaches somebody, wherever he stands.</summary>
    /// <param name="direction">A unit vector along its middle line.</param>
    /// <param name="angle">The whole opening in degrees.</param>
    public static bool FanTouches(FVector apex, FVector direction, FInt radius, FInt angle, FVector place, FInt reach) =>
        new Fan(apex, direction, radius, angle).Touches(place, reach, FVector.SqrDistance(place, apex));

    /// <summary>Whether a target is outside a band of distances. A limit of 0 is none.</summary>
    public static RangeResult CheckRange(FInt minRange, FInt maxRange, FInt sqrDistance, FInt targetRadius) => new(
        minRange != 0 && minRange > targetRadius && sqrDistance < FInt.Square(minRange - targetRadius),
        maxRange != 0 && sqrDistance >= FInt.Square(maxRange + targetRadius));

    static ReadOnlySpan<UnitEntity> Find<TFilter, TArea>(
        GameState state, TFilter filter, ReadOnlySpan<NearObject> candidates, TArea area, ReadOnlySpan<UnitEntity> exclude)
        where TFilter : ITargetFilter
        where TArea : struct, IArea
    {
        Span<UnitEntity> found = state.Space.TakeEntities(candidates.Length);
        int count = 0;
        foreach (NearObject near in candidates)
        {
            if (state.Find(near.Id) is UnitState unit && area.Touches(unit.Position.Start, unit.HitRadius, near.SqrDistance)
                && filter.Accepts(state, unit)
                && !exclude.Contains(unit.Entity))
                found[count++] = unit.Entity;
        }
        return found[..count];
    }

    interface IArea
    {
        /// <param name="place">Where somebody stands.</param>
        /// <param name="reach">How far his body reaches.</param>
        /// <param name="sqrDistance">From the middle of the search to where he was found.</param>
        bool Touches(FVector place, FInt reach, FInt sqrDistance);
    }

    readonly struct Circle(FInt radius) : IArea
    {
        public bool Touches(FVector place, FInt reach, FInt sqrDistance) => sqrDistance <= FInt.Square(radius + reach);
    }

    readonly struct Rectangle(FVector start, FVector direction, FInt width, FInt length) : IArea
    {
        // The direction of a short way may be a little longer than 1.
        readonly FInt cosine = FInt.Clamp(direction.x, -1, 1);
        readonly bool counterClockwise = FVector.Cross(direction, FVector.Right) >= 0;

        public bool Touches(FVector place, FInt reach, FInt sqrDistance)
        {
            FVector local = FVector.RotateByCosine(place - start, cosine, counterClockwise);
            return FInt.Abs(local.y) <= width / 2 + reach && local.x >= -reach && local.x <= length + reach;
        }
    }

    readonly struct Fan(FVector apex, FVector direction, FInt radius, FInt angle) : IArea
    {
        readonly FVector leftEdge = FVector.RotateDegrees(direction, angle / 2);
        readonly FVector rightEdge = FVector.RotateDegrees(direction, -angle / 2);

        public bool Touches(FVector place, FInt reach, FInt sqrDistance)
        {
            FVector way = place - apex;
            FInt sqrReach = reach * reach;
            return sqrDistance <= FInt.Square(radius + reach)
                && (FVector.Dot(way, direction) >= 0 || sqrDistance <= sqrReach)
                && (FVector.Cross(leftEdge, way) <= 0 || SqrDistanceToEdge(way, leftEdge) <= sqrReach)
                && (FVector.Cross(rightEdge, way) >= 0 || SqrDistanceToEdge(way, rightEdge) <= sqrReach);
        }

        static FInt SqrDistanceToEdge(FVector way, FVector edge) => way.SqrLength - FInt.Square(FVector.Dot(way, edge));
    }
}

public readonly record struct RangeResult(bool TooClose, bool TooFar);

namespace KelGameLogic;

/// <summary>Tells the player who aims a charge where it will first meet somebody.</summary>
public static class ContactPreview
{
    /// <returns>Null when nobody is in the way.</returns>
    public static FVector? Find(SelfCollideParentStateData data, GameState state, EntityState owner, FVector aim)
    {
        if (data.Inner == null) return null;
        var position = owner.Position.End;
        var direction = (aim - position).Normalize(out var distance);
        var length = FInt.Min(distance, data.Inner.TravelDistance);
        var inTheWay = TargetQueries.UnitsInRectangle(
            state, new FighterFilter(owner, data.Targets, owner), position, direction, data.SweepWidth, length);
        if (inTheWay.IsEmpty) return null;

        var first = state.Find(inTheWay[0].Id)!;
        if (data.SnapsToHit) return position + direction * FVector.Distance(first.Position.End, position);
        return position + direction * DistanceToContact(first.Position.End - position, direction,
            first.HitRadius + data.ContactRadius);
    }

    /// <summary>How far a point gets before it comes so near to another one, given the way to that one.</summary>
    static FInt DistanceToContact(FVector way, FVector direction, FInt radius)
    {
        var along = way * direction;
        var sqrAside = ZeroOrMore(way.SqrLength - along * along, "distanceSqr to the closed target is less than zero.");
        return along - FInt.Sqrt(ZeroOrMore(radius * radius - sqrAside, "offsetSqr is less than zeo"));
    }

    static FInt ZeroOrMore(FInt square, string complaint)
    {
        if (square >= 0) return square;
        LogicLog.Error(complaint);
        return FInt.Zero;
    }
}

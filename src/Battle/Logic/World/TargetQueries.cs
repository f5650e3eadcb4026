namespace KelGameLogic;

/// <summary>Searches for the units in an area.</summary>
public static class TargetQueries
{
    public static FVector LocalToWorld(FVector origin, FVector facing, FVector offset, bool ignoreFacing)
    {
        if (ignoreFacing) return origin + offset;
        return origin + new FVector(facing.y, -facing.x) * offset.x + facing * offset.y;
    }
}

/// <summary>Who may be aimed at and hit.</summary>
public static class TargetRules
{
    public static bool MatchesRelation(GameState state, EntityState? source, EntityState? target, TargetKind kinds, EntityState? owner) => target != null;

    public static bool IsTargetable(EntityState? target) => target is UnitState { IsDead: false, IsUnselected: false };
}

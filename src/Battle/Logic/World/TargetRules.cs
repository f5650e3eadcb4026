namespace KelGameLogic;

/// <summary>Who may be aimed at and hit.</summary>
public static class TargetRules
{
    /// <summary>Whether a candidate is one of the kinds to somebody.</summary>
    /// <param name="source">Who asks: a unit or a projectile.</param>
    /// <param name="origin">From whom the relation is judged: often the same, or who fired the projectile.</param>
    public static bool MatchesRelation(EntityState? source, EntityState? candidate, TargetKind kinds, EntityState? origin)
    {
        if (candidate == null) return false;
        if (source != null && source != candidate && HasStatus(candidate, StatusKind.NON_EXISTENT)) return false;
        if (kinds.Has(TargetKind.Anywhere)) return true;

        uint team = source?.TeamId ?? 0;
        bool isHypnotized = HasStatus(origin, StatusKind.HYPNOTIZED);
        if (candidate is CreepState creep)
        {
            if (kinds.Has(TargetKind.CreepEnemy) && creep.TeamId != team)
                return (creep.CollisionOverride.Flags & CollisionFlags.SelfCollide) == 0;
            if (kinds.Has(TargetKind.CreepFriend) && creep.TeamId == team) return true;
            if (kinds.Has(TargetKind.Hero) && IsPreyOfHypnotized(creep, team, source, origin, origin)) return true;
        }
        if (kinds.Has(TargetKind.Hero) && candidate is HeroState && !isHypnotized) return true;
        if (kinds.Has(TargetKind.Self) && (candidate.Id == origin?.Id || candidate.Id == source?.Id)) return true;
        if (!kinds.Has(TargetKind.Grid)) return false;
        return source != null && candidate is CreepState prey && IsPreyOfHypnotized(prey, team, source, origin, source)
            || isHypnotized == (candidate.TeamId == team);
    }

    public static bool IsTargetable(EntityState? target) =>
        target is UnitState { IsDead: false, IsUnselected: false } unit && !unit.HasStatus(StatusKind.UNTARGETABLE);

    /// <summary>a² / (a + b); 0 when the sum is 0.</summary>
    public static FInt SquareOverSum(FInt a, FInt b) => a + b == 0 ? FInt.Zero : a * a / (a + b);

    /// <summary>The greater root of x² - h·x - m = 0; 0 when there is none or it is negative.</summary>
    public static FInt FirstNonNegativeRoot(FInt h, FInt m)
    {
        FInt square = h * h + 4 * m;
        return square < 0 ? FInt.Zero : FInt.Max(FInt.Zero, (h + FInt.Sqrt(square)) / 2);
    }

    /// <summary>A hypnotized creep turns against its own team, but not against itself.</summary>
    static bool IsPreyOfHypnotized(CreepState candidate, uint team, EntityState? source, EntityState? origin,
        EntityState? self) =>
        origin is CreepState && HasStatus(origin, StatusKind.HYPNOTIZED)
        && candidate.TeamId == team && candidate.Id != (source?.ShooterId ?? self!.Id);

    static bool HasStatus(EntityState? item, StatusKind kind) => item is UnitState unit && unit.HasStatus(kind);
}

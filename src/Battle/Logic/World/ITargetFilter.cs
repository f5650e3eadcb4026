namespace KelGameLogic;

/// <summary>
/// Chooses among the units that a search finds. What searches implements it itself, or passes a small struct that
/// carries what the choice depends on; neither makes garbage.
/// </summary>
public interface ITargetFilter
{
    bool Accepts(GameState state, UnitState candidate);
}

/// <summary>Accepts by relation alone.</summary>
/// <param name="Source">Who asks: a unit or a projectile.</param>
/// <param name="Origin">From whom the relation is judged: often the same, or who fired the projectile.</param>
public readonly record struct RelationFilter(EntityState? Source, TargetKind Kinds, EntityState? Origin) : ITargetFilter
{
    public bool Accepts(GameState state, UnitState candidate) =>
        TargetRules.MatchesRelation(Source, candidate, Kinds, Origin);
}

/// <summary>
/// Accepts by relation, but nobody who is dead or on the bench: benched heroes stand where their player fights.
/// </summary>
/// <inheritdoc cref="RelationFilter"/>
public readonly record struct FighterFilter(EntityState? Source, TargetKind Kinds, EntityState? Origin) : ITargetFilter
{
    public bool Accepts(GameState state, UnitState candidate) =>
        candidate is { IsDead: false, IsUnselected: false } && TargetRules.MatchesRelation(Source, candidate, Kinds, Origin);
}

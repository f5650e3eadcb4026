using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds whom the player's hero can aim at: first before him, then all around.</summary>
static class FoeSearch
{
    readonly struct Foes(HeroState hero) : ITargetFilter
    {
        public bool Accepts(GameState state, UnitState candidate) =>
            TargetRules.MatchesRelation(hero, candidate, TargetKind.CreepEnemy, hero)
            && (TargetRules.IsTargetable(candidate) || candidate.TeamId == hero.TeamId);
    }

    public static ReadOnlySpan<UnitEntity> Around(GameState state, HeroState hero, FVector centre, FInt radius) =>
        TargetQueries.UnitsInCircle(state, new Foes(hero), centre, radius);

    /// <param name="towards">A point in the middle of the fan.</param>
    public static ReadOnlySpan<UnitEntity> Ahead(GameState state, HeroState hero, FVector centre, FVector towards,
        FInt radius, FInt angle) =>
        TargetQueries.UnitsInFan(state, new Foes(hero), centre, towards, radius, angle);

    /// <summary>Those before the hero; those all around if there is nobody.</summary>
    public static ReadOnlySpan<UnitEntity> AheadOrAround(GameState state, HeroState hero, FVector centre, FInt radius, FInt angle)
    {
        var ahead = Ahead(state, hero, centre, centre + hero.Facing.End.Normalized, radius, angle);
        return ahead.IsEmpty ? Around(state, hero, centre, radius) : ahead;
    }

    /// <summary>The unit that is drawn nearest to a point; of equally near ones the first.</summary>
    public static UnitState? Nearest(GameState state, ReadOnlySpan<UnitEntity> among, Vector3 point, float fraction)
    {
        UnitState? nearest = null;
        float least = float.MaxValue;
        foreach (var entity in among)
        {
            if (state.Find<UnitState>(entity.Id) is not { } unit || unit.HasStatus(StatusKind.NON_EXISTENT)) continue;
            float distance = Vector3.DistanceSquared(unit.Position.OnGround(fraction), point);
            if (distance < least) (nearest, least) = (unit, distance);
        }
        return nearest;
    }
}

namespace KelGameLogic;

/// <summary>Whom an area hits. Heroes on the bench count only for set-ups that reach their own unit.</summary>
readonly struct HitFilter : ITargetFilter
{
    readonly EntityState? source, owner;
    readonly TargetKind kinds;

    public HitFilter(GameState state, in ActionContext context, TargetKind targets)
    {
        owner = state.Find(context.Command.OwnerId);
        source = SourceOf(state.Find(context.SourceId), owner);
        kinds = targets;
    }

    /// <summary>For a projectile the unit counts that fired it.</summary>
    public static EntityState? SourceOf(EntityState? source, EntityState? owner) =>
        source is { ShooterId: not null } ? owner as UnitState : source;

    public bool Accepts(GameState state, UnitState candidate) =>
        !candidate.IsDead && (candidate is not HeroState { IsUnselected: true } || kinds.Has(TargetKind.Self))
        && TargetRules.MatchesRelation(source, candidate, kinds, owner);
}

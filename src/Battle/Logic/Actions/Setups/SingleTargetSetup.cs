namespace KelGameLogic;

/// <summary>
/// One target, else the source itself. With <see cref="TargetKind.Grid"/> the effects go where they are aimed,
/// unchecked.
/// </summary>
public sealed class SingleTargetSkillSetupData : SkillSetupData<SingleTargetSetup>
{
    /// <summary>Part of the record only: areas are shown where they strike.</summary>
    [StorageKey("setup_allow_detach")] public bool IsDetached { get; init; }
}

public sealed partial class SingleTargetSetup : SkillSetupInstance
{
    public override void Begin(GameState state)
    {
        var source = TakeSource(state);
        if (Data.Targets.Has(TargetKind.Grid))
        {
            ApplyEffects(state, Context.TargetId, Context.TargetPosition);
            return;
        }
        if (source == null) return;
        var owner = state.Find(Context.Command.OwnerId);
        var target = state.Find(Context.TargetId);
        if (!Accepts(source, target, owner))
        {
            target = source as UnitState ?? owner;
            if (!Accepts(target, target, owner)) return;
        }
        ApplyEffects(state, target!.Id);
    }

    /// <summary>A hero on the bench can be reached by its own team.</summary>
    bool Accepts(EntityState? source, EntityState? target, EntityState? owner) =>
        TargetRules.MatchesRelation(HitFilter.SourceOf(source, owner), target, Data.Targets, owner)
        && (target is not HeroState { IsUnselected: true } || Data.Targets.Has(TargetKind.Self)
            || owner?.TeamId == target.TeamId);
}

namespace KelGameLogic;

public sealed partial class ActionData
{
    public bool AimsAtGroundOnly =>
        TargetGrid != null && TargetHero == null && TargetCreepFriend == null && TargetCreepEnemy == null;

    /// <summary>Whether the unit can use the action for its own side.</summary>
    public bool HelpsFriendsOf(UnitEntity? unit) =>
        unit != null && (TargetSelf != null || TargetCreepFriend != null || (unit is HeroEntity && TargetHero != null));

    /// <summary>The first state for a kind of target; null when the action can't be used on it.</summary>
    public ActionStateData? StateFor(TargetKind kind) => kind switch
    {
        TargetKind.Hero => TargetHero,
        TargetKind.CreepFriend => TargetCreepFriend,
        TargetKind.CreepEnemy => TargetCreepEnemy,
        TargetKind.Grid => TargetGrid,
        TargetKind.Self => TargetSelf,
        TargetKind.Anywhere => TargetAnywhere,
        _ => null,
    };

    /// <summary>
    /// The state with which a command begins, chosen by what it is aimed at; null when nothing fits.
    /// A silenced unit makes its basic attack in the place of a skill.
    /// </summary>
    public ActionStateData? SelectStartState(GameState state, in ActionContext context)
    {
        var owner = state.Find(context.Command.OwnerId);
        if (owner is UnitState unit && unit.HasStatus(StatusKind.SILENCE) && !unit.CanUseInSilence(ActionId))
            return unit.CurrentAutoAttack?.SelectByTarget(state, owner, context.TargetId, owner, isQuickCast: false);
        return SelectByTarget(state, state.Find(context.SourceId), context.TargetId, owner, context.IsQuickCast);
    }

    ActionStateData? SelectByTarget(GameState state, EntityState? source, uint targetId, EntityState? owner, bool isQuickCast)
    {
        if (targetId == 0) return TargetGrid ?? TargetSelf ?? TargetAnywhere;
        var target = state.Find(targetId);
        if (Fits(TargetKind.Self)) return TargetSelf;
        if (Fits(TargetKind.Hero)) return TargetHero;
        if (Fits(TargetKind.CreepFriend)) return TargetCreepFriend;
        if (Fits(TargetKind.CreepEnemy)) return TargetCreepEnemy;
        return isQuickCast ? TargetGrid : null;

        bool Fits(TargetKind kind) => StateFor(kind) != null && TargetRules.MatchesRelation(source, target, kind, owner);
    }
}

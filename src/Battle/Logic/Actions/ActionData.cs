namespace KelGameLogic;

/// <summary>Anything a unit can be told to do: a basic attack, a skill, a dodge, a move, a change of heroes.</summary>
public sealed class ActionData : BaseActionData
{
    [StorageKey("action_id"), RecordIdMarker] public uint ActionId { get; init; }

    /// <summary>Started by the command itself, whatever state it leads to.</summary>
    [StorageKey("setup_data_list")] public SkillSetupData[] Setups { get; init; } = [];

    [StorageKey("skill_resource")] public ActionResourceData? Resource { get; init; }
    [StorageKey("shared_action_resource_list")] public SharedActionResourceData[] SharedResources { get; init; } = [];

    /// <summary>The first state by kind of target.</summary>
    [StorageKey("target_hero")] public ActionStateData? TargetHero { get; init; }
    [StorageKey("target_creep_friend")] public ActionStateData? TargetCreepFriend { get; init; }
    [StorageKey("target_creep_enemy")] public ActionStateData? TargetCreepEnemy { get; init; }
    [StorageKey("target_grid")] public ActionStateData? TargetGrid { get; init; }
    [StorageKey("target_self")] public ActionStateData? TargetSelf { get; init; }
    [StorageKey("target_anywhere")] public ActionStateData? TargetAnywhere { get; init; }

    [StorageKey("quickcast_offset")] public FVector QuickCastOffset { get; init; }

    public bool AimsAtGroundOnly => TargetGrid != null && TargetHero == null && TargetCreepFriend == null && TargetCreepEnemy == null;

    /// <summary>The state with which a command begins, chosen by what it is aimed at; null when nothing fits.</summary>
    public ActionStateData? SelectStartState(GameState state, in ActionContext context)
    {
        if (context.TargetId == 0) return TargetGrid ?? TargetSelf ?? TargetAnywhere;
        var source = state.Find(context.SourceId);
        var target = state.Find(context.TargetId);
        var owner = state.Find(context.Command.OwnerId);
        if (Fits(TargetSelf, TargetKind.Self)) return TargetSelf;
        if (Fits(TargetHero, TargetKind.Hero)) return TargetHero;
        if (Fits(TargetCreepFriend, TargetKind.CreepFriend)) return TargetCreepFriend;
        if (Fits(TargetCreepEnemy, TargetKind.CreepEnemy)) return TargetCreepEnemy;
        return context.IsQuickCast ? TargetGrid : null;

        bool Fits(ActionStateData? first, TargetKind kind) =>
            first != null && TargetRules.MatchesRelation(source, target, kind, owner);
    }
}

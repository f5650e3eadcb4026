namespace KelGameLogic;

/// <summary>Anything a unit can be told to do: a basic attack, a skill, a dodge, a move, a change of heroes.</summary>
public sealed partial class ActionData : BaseActionData
{
    [StorageKey("action_id"), RecordIdMarker] public uint ActionId { get; init; }

    /// <summary>Keys of the texts that players read.</summary>
    [StorageKey("skill_name")] public string Name { get; init; } = "";
    [StorageKey("short_desc")] public string ShortDescription { get; init; } = "";

    /// <summary>Casts run faster with the attack speed of their unit.</summary>
    [StorageKey("affected_by_attack_speed")] public bool ScalesWithAttackSpeed { get; init; }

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

    [StorageKey("max_action_range")] public FInt MaxRange { get; init; }
    [StorageKey("max_action_range_lvl_values")] public SkillProgressionData<FInt>? MaxRangeByLevel { get; init; }

    /// <summary>How far an aimed cast reaches with the stick at its end; 0 for the maximum range.</summary>
    [StorageKey("min_quick_cast_range")] public FInt QuickCastRange { get; init; }
    [StorageKey("min_quick_cast_range_lvl_values")] public SkillProgressionData<FInt>? QuickCastRangeByLevel { get; init; }

    /// <summary>Where a quick cast looks for a target; 0 for the maximum range.</summary>
    [StorageKey("collision_radius")] public FInt QuickCastSearchRadius { get; init; }

    /// <summary>With <see cref="TargetKind.Self"/> a quick cast without a target goes to its own unit's place.</summary>
    [StorageKey("quick_cast_aim_flag")] public TargetKind QuickCastAim { get; init; }

    /// <summary>Where an action for the ground lands that was aimed at a unit, seen from that unit's near edge.</summary>
    [StorageKey("quickcast_offset")] public FVector QuickCastOffset { get; init; }

    [StorageKey("skill_type")] public int SkillType { get; init; }

    /// <summary>Ultimate charge for damage and for a kill; below 0 the one of the whole game.</summary>
    [StorageKey("on_hit_charge")] public FInt HitCharge { get; init; } = -1;
    [StorageKey("on_kill_charge")] public FInt KillCharge { get; init; } = -1;

    /// <summary>Whether every hit and every kill of one use charges, or only the first.</summary>
    [StorageKey("on_hit_allow_duplicate")] public bool EveryHitCharges { get; init; }
    [StorageKey("on_kill_allow_duplicate")] public bool EveryKillCharges { get; init; }

    /// <summary>The numbers in the action's description, in the order of its text.</summary>
    [StorageKey("description_variables")] public DescriptionVariable[]? DescriptionVariables { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. Setups, .. FirstStates.OfType<ActionStateData>()];

    ActionStateData?[] FirstStates => [TargetHero, TargetCreepFriend, TargetCreepEnemy, TargetGrid, TargetSelf, TargetAnywhere];

    public FInt GetMaxRange(int levelIndex) => SkillProgressionData<FInt>.ValueAt(MaxRangeByLevel, levelIndex, MaxRange);
    public FInt GetQuickCastRange(int levelIndex) =>
        SkillProgressionData<FInt>.ValueAt(QuickCastRangeByLevel, levelIndex, QuickCastRange);

    /// <summary>Within what distance it finds somebody by itself.</summary>
    public FInt GetSearchRadius(int levelIndex) => QuickCastSearchRadius != 0 ? QuickCastSearchRadius : GetMaxRange(levelIndex);
}

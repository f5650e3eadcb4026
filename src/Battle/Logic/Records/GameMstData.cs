namespace KelGameLogic;

/// <summary>The numbers that hold for every battle. There is one record, with the id 1. Durations are in milliseconds.</summary>
[Shared]
public sealed class GameMstData
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";

    /// <summary>Damage factors by the attacker's model type.</summary>
    [StorageKey("strength")] public ModelTypeDamageMap Strength { get; init; } = new();
    [StorageKey("speed")] public ModelTypeDamageMap Speed { get; init; } = new();
    [StorageKey("wisdom")] public ModelTypeDamageMap Wisdom { get; init; } = new();
    [StorageKey("all_around")] public ModelTypeDamageMap AllRound { get; init; } = new();

    /// <summary>What a boss suffers instead of a stun, push, pull or throw.</summary>
    [StorageKey("boss_flinch_data")] public StunEffectData? BossFlinch { get; init; }

    /// <summary>Part of the record only: how fast a swipe must be is a matter of the client's input settings.</summary>
    [StorageKey("max_swip_duration")] public uint MaxSwipeDuration { get; init; }
    [StorageKey("switch_hero_action_id"), RecordReference(typeof(ActionData))] public uint SwitchHeroActionId { get; init; }
    [StorageKey("max_critical_chance")] public uint MaxCriticalChance { get; init; } = 100;
    [StorageKey("max_action_speed_modifier")] public FInt MaxActionSpeedModifier { get; init; } = FInt.MaxValue;
    [StorageKey("max_move_speed_modifier")] public FInt MaxMoveSpeedModifier { get; init; } = FInt.MaxValue;

    /// <summary>The most that one hit can take.</summary>
    [StorageKey("max_damage")] public uint MaxDamage { get; init; } = uint.MaxValue;

    [StorageKey("normal_move_input_visual_delay")] public uint MoveInputVisualDelay { get; init; }
    [StorageKey("magnetic_attack_range")] public FInt MagneticAttackRange { get; init; }
    [StorageKey("stop_action"), RecordReference(typeof(ActionData))] public uint StopActionId { get; init; }

    /// <summary>Opening of the cone in which a hit looks for its main target.</summary>
    [StorageKey("main_target_degree")] public FInt MainTargetDegree { get; init; }

    /// <summary>The share of a push that a unit takes from a lighter, a heavier or an equally heavy one.</summary>
    [StorageKey("higher_mass_multiplier")] public FInt HigherMassMultiplier { get; init; } = FInt.One;
    [StorageKey("lower_mass_multiplier")] public FInt LowerMassMultiplier { get; init; } = FInt.One;
    [StorageKey("equal_mass_multiplier")] public FInt EqualMassMultiplier { get; init; } = FInt.One;

    /// <summary>From this mass on a unit isn't moved by others.</summary>
    [StorageKey("immovable_mass")] public uint ImmovableMass { get; init; } = uint.MaxValue;

    [StorageKey("objective_finish_delay")] public uint ObjectiveFinishDelay { get; init; }
    [StorageKey("player_continue_action_id"), RecordReference(typeof(ActionData))] public uint ContinueActionId { get; init; }
    [StorageKey("coop_mode_continue_duration")] public uint CoopContinueDuration { get; init; }
    [StorageKey("default_hit_ulti_charge")] public FInt UltimateChargePerHit { get; init; }
    [StorageKey("default_kill_ulti_charge")] public FInt UltimateChargePerKill { get; init; }
    [StorageKey("sp_show_continue_delay_duration")] public uint ContinueDelay { get; init; }
    [StorageKey("mp_show_continue_delay_duration")] public uint CoopContinueDelay { get; init; }
    [StorageKey("global_cooldown")] public uint GlobalCooldown { get; init; }
    [StorageKey("enable_autoplay_action"), RecordReference(typeof(ActionData))] public uint AutoPlayOnActionId { get; init; }
    [StorageKey("disable_autoplay_action"), RecordReference(typeof(ActionData))] public uint AutoPlayOffActionId { get; init; }
    [StorageKey("combo_minimum_to_display")] public uint LeastComboShown { get; init; }
    [StorageKey("combo_time")] public FInt ComboTime { get; init; }
    [StorageKey("general_level_finish_delay")] public uint LevelFinishDelay { get; init; }
    [StorageKey("percent_dmg_cap_balance_data")] public PercentDamageCapBalanceData? PercentDamageCap { get; init; }

    public uint ObjectiveFinishSteps => GameLogicFacade.ToSteps(ObjectiveFinishDelay);
    public uint LevelFinishSteps => GameLogicFacade.ToSteps(LevelFinishDelay);
    public uint CoopContinueSteps => GameLogicFacade.ToSteps(CoopContinueDuration);
    public uint GlobalCooldownSteps => GameLogicFacade.ToSteps(GlobalCooldown);

    /// <summary>The factor of damage between two model types; 1 for any other value.</summary>
    public FInt GetDamageTypeMultiplier(ModelType attacker, ModelType defender) => attacker switch
    {
        ModelType.STRENGTH => Strength.Against(defender),
        ModelType.SPEED => Speed.Against(defender),
        ModelType.WISDOM => Wisdom.Against(defender),
        ModelType.ALL_ROUND => AllRound.Against(defender),
        _ => FInt.One,
    };
}

/// <summary>Damage factors by the defender's model type.</summary>
[Shared]
public sealed class ModelTypeDamageMap
{
    [StorageKey("strength")] public FInt Strength { get; init; } = FInt.One;
    [StorageKey("speed")] public FInt Speed { get; init; } = FInt.One;
    [StorageKey("wisdom")] public FInt Wisdom { get; init; } = FInt.One;
    [StorageKey("all_around")] public FInt AllRound { get; init; } = FInt.One;

    public FInt Against(ModelType defender) => defender switch
    {
        ModelType.STRENGTH => Strength,
        ModelType.SPEED => Speed,
        ModelType.WISDOM => Wisdom,
        ModelType.ALL_ROUND => AllRound,
        _ => FInt.One,
    };
}

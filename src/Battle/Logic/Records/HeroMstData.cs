namespace KelGameLogic;

/// <summary>A hero. Its values grow with its level, rank and mastery.</summary>
public sealed class HeroMstData : ModelMstData
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("active_skill_ids"), RecordReference(typeof(ActionData), IsFollowed = false)]
    public uint[] ActiveSkillIds { get; init; } = [];
    [StorageKey("hero_switch_in_action"), RecordReference(typeof(ActionData))] public uint SwitchInActionId { get; init; }
    [StorageKey("hero_switch_out_actioin"), RecordReference(typeof(ActionData))] public uint SwitchOutActionId { get; init; }
    [StorageKey("roll_action_id"), RecordReference(typeof(ActionData))] public uint DodgeActionId { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("hero_switch_cool_down")] public uint SwitchCooldown { get; init; }

    /// <summary>Milliseconds between two heals of a hero on the bench.</summary>
    [StorageKey("unselected_heal_time_interval")] public uint BenchHealInterval { get; init; }

    /// <summary>Share of the maximum HP that one heal on the bench gives.</summary>
    [StorageKey("unselected_heal_amount_mod")] public FInt BenchHealShare { get; init; }

    /// <summary>Share of the maximum HP that the bench gives back at most.</summary>
    [StorageKey("unselected_heal_cap")] public FInt BenchHealCap { get; init; }

    /// <summary>The graph that plays the hero on auto-play; 0 for none.</summary>
    [StorageKey("ai_id"), RecordReference(typeof(AIMasterData))] public uint AiId { get; init; }

    [StorageKey("hp_lvl_values")] public HeroProgressionData HpGrowth { get; init; } = new();
    [StorageKey("phy_atk_lvl_values")] public HeroProgressionData PhysicalAttackGrowth { get; init; } = new();
    [StorageKey("mag_atk_lvl_values")] public HeroProgressionData MagicAttackGrowth { get; init; } = new();
    [StorageKey("phy_def_lvl_values")] public HeroProgressionData PhysicalDefenseGrowth { get; init; } = new();
    [StorageKey("mag_def_lvl_values")] public HeroProgressionData MagicDefenseGrowth { get; init; } = new();

    public uint SwitchCooldownSteps => GameLogicFacade.ToSteps(SwitchCooldown);
    public uint BenchHealIntervalSteps => Math.Max(1, GameLogicFacade.ToSteps(BenchHealInterval));

    public bool IsAutoAttackAction(uint actionId) => AutoAttackHandle?.Contains(actionId) == true;

    public override FInt GetPhysicalAttack(in GrowthIndices at) => PhysicalAttackGrowth.GetValue(at);
    public override FInt GetMagicAttack(in GrowthIndices at) => MagicAttackGrowth.GetValue(at);
    public override FInt GetPhysicalDefense(in GrowthIndices at) => PhysicalDefenseGrowth.GetValue(at);
    public override FInt GetMagicDefense(in GrowthIndices at) => MagicDefenseGrowth.GetValue(at);
    public override uint GetMaxHp(in GrowthIndices at) => HpGrowth.GetValue(at).ToUInt();
}

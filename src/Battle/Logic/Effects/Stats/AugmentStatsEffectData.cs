namespace KelGameLogic;

/// <summary>What a piece of gear adds to a hero, by the gear's level. It lasts for the whole battle.</summary>
public sealed class AugmentStatsEffectData : StatEffectData
{
    [StorageKey("hp_gear_lvl_values")] public SkillProgressionData<FInt>? Hp { get; init; }
    [StorageKey("phy_def_gear_lvl_values")] public SkillProgressionData<FInt>? PhysicDef { get; init; }
    [StorageKey("mag_def_gear_lvl_values")] public SkillProgressionData<FInt>? MagicDef { get; init; }
    [StorageKey("phy_atk_gear_lvl_values")] public SkillProgressionData<FInt>? PhysicAtk { get; init; }
    [StorageKey("mag_atk_gear_lvl_values")] public SkillProgressionData<FInt>? MagicAtk { get; init; }
    [StorageKey("move_spd_gear_lvl_values")] public SkillProgressionData<FInt>? MoveSpeed { get; init; }
    [StorageKey("atk_spd_gear_lvl_values")] public SkillProgressionData<FInt>? AttackSpeed { get; init; }

    /// <summary>The values are factors instead of added numbers.</summary>
    [StorageKey("is_multiplier")] public bool IsMultiplier { get; init; }

    public override bool IsSettledAtStart => true;

    public override uint GetDuration(int levelIndex) => 0;

    public override uint GetTurns(int levelIndex) => uint.MaxValue;

    protected override bool Changes(UnitStat stat, int levelIndex) => GetValues(stat) is { Values.Length: > 0 };

    public override StatChange GetChange(GameState state, StatEffect effect)
    {
        var value = GetValue(effect.Stat, effect.Context.LevelIndex);
        return IsMultiplier ? StatChange.By(value) : StatChange.Adding(value);
    }

    /// <summary>The whole numbers that the hero screens show.</summary>
    public GearStats GetGearStats(int gearLevel) => new(
        GetValue(UnitStat.MaxHP, gearLevel).ToInt(),
        GetValue(UnitStat.PhysicDef, gearLevel).ToInt(),
        GetValue(UnitStat.MagicDef, gearLevel).ToInt(),
        GetValue(UnitStat.PhysicAtk, gearLevel).ToInt(),
        GetValue(UnitStat.MagicAtk, gearLevel).ToInt(),
        GetValue(UnitStat.MoveSpeedModifier, gearLevel).ToInt(),
        GetValue(UnitStat.ActionSpeedModifier, gearLevel).ToInt());

    FInt GetValue(UnitStat stat, int gearLevel) => gearLevel < 0 ? FInt.Zero : GetValues(stat).At(gearLevel, FInt.Zero);

    SkillProgressionData<FInt>? GetValues(UnitStat stat) => stat switch
    {
        UnitStat.MaxHP => Hp,
        UnitStat.PhysicDef => PhysicDef,
        UnitStat.MagicDef => MagicDef,
        UnitStat.PhysicAtk => PhysicAtk,
        UnitStat.MagicAtk => MagicAtk,
        UnitStat.MoveSpeedModifier => MoveSpeed,
        UnitStat.ActionSpeedModifier => AttackSpeed,
        _ => null,
    };
}

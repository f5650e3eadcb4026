namespace KelGameLogic;

/// <summary>A unit's armour is better or worse. A factor of 0 leaves that kind of armour alone.</summary>
public sealed class DefenseModData : SettledStatEffectData
{
    [StorageKey("physical_defense_multiply")] public FInt PhysicalFactor { get; init; }
    [StorageKey("magic_defense_multiply")] public FInt MagicFactor { get; init; }
    [StorageKey("physical_defense_multiply_lvl_values")] public SkillProgressionData<FInt>? PhysicalFactorByLevel { get; init; }
    [StorageKey("magic_defense_multiply_lvl_values")] public SkillProgressionData<FInt>? MagicFactorByLevel { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => GetFactor(stat, levelIndex) != 0;

    public override StatChange GetChange(GameState state, StatEffect effect) =>
        StatChange.By(GetFactor(effect.Stat, effect.Context.LevelIndex));

    FInt GetFactor(UnitStat stat, int levelIndex) => stat switch
    {
        UnitStat.PhysicDef => PhysicalFactorByLevel.At(levelIndex, PhysicalFactor),
        UnitStat.MagicDef => MagicFactorByLevel.At(levelIndex, MagicFactor),
        _ => FInt.Zero,
    };

    public override string? Describe(DescriptionVariableType type, int levelIndex)
    {
        if (type != DescriptionVariableType.Percent) return base.Describe(type, levelIndex);
        var shown = Changes(UnitStat.PhysicDef, levelIndex) ? UnitStat.PhysicDef : UnitStat.MagicDef;
        return DescriptionText.PercentChange(FInt.Round(GetFactor(shown, levelIndex) * 100).ToInt());
    }
}

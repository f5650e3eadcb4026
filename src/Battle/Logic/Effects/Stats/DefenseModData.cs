namespace KelGameLogic;

/// <summary>A unit's armour is better or worse. A factor of 0 leaves that kind of armour alone.</summary>
public sealed class DefenseModData : StatEffectData
{
    [StorageKey("physical_defense_multiply")] public FInt PhysicalFactor { get; init; }
    [StorageKey("magic_defense_multiply")] public FInt MagicFactor { get; init; }
    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("physical_defense_multiply_lvl_values")] public SkillProgressionData<FInt>? PhysicalFactorByLevel { get; init; }
    [StorageKey("magic_defense_multiply_lvl_values")] public SkillProgressionData<FInt>? MagicFactorByLevel { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }

    public override bool IsSettledAtStart => true;

    public override uint GetDuration(int levelIndex) =>
        GameLogicFacade.ToOneOrMoreSteps(MillisecondsByLevel.At(levelIndex, Milliseconds));

    protected override bool Changes(UnitStat stat, int levelIndex) =>
        stat is (UnitStat.PhysicDef or UnitStat.MagicDef) && GetFactor(stat, levelIndex) != 0;

    public override StatChange GetChange(GameState state, StatEffect effect) =>
        StatChange.By(GetFactor(effect.Stat, effect.Context.LevelIndex));

    FInt GetFactor(UnitStat stat, int levelIndex) => stat == UnitStat.PhysicDef
        ? PhysicalFactorByLevel.At(levelIndex, PhysicalFactor)
        : MagicFactorByLevel.At(levelIndex, MagicFactor);

    public override string? Describe(DescriptionVariableType type, int levelIndex)
    {
        if (type == DescriptionVariableType.Duration) return DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds));
        if (type != DescriptionVariableType.Percent) return null;
        var shown = Changes(UnitStat.PhysicDef, levelIndex) ? UnitStat.PhysicDef : UnitStat.MagicDef;
        return DescriptionText.PercentChange(FInt.Round(GetFactor(shown, levelIndex) * 100).ToInt());
    }
}

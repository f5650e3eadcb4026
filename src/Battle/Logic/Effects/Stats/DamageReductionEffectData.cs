namespace KelGameLogic;

/// <summary>A unit takes less damage of one kind.</summary>
public abstract class DamageReductionEffectData : SettledStatEffectData
{
    protected DamageReductionEffectData() => IsBuff = true;

    /// <summary>Percent of the damage that is taken away.</summary>
    [StorageKey("reduction_percent")] public uint Percent { get; init; }
    [StorageKey("reduction_percent_lvl_values")] public SkillProgressionData<uint>? PercentByLevel { get; init; }

    public override StatChange GetChange(GameState state, StatEffect effect) =>
        ReducingBy(PercentByLevel.At(effect.Context.LevelIndex, Percent));

    /// <summary>More than everything can't be taken away.</summary>
    public static StatChange ReducingBy(uint percent) => StatChange.ByPercent(100 - Math.Min(100, percent));

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type == DescriptionVariableType.Percent
        ? DescriptionText.Percent(PercentByLevel.At(levelIndex, Percent))
        : base.Describe(type, levelIndex);
}

public sealed class PhysicalDamageReductionEffectData : DamageReductionEffectData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.PhysicalDamageReduction;
}

public sealed class MagicalDamageReductionEffectData : DamageReductionEffectData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MagicalDamageReduction;
}

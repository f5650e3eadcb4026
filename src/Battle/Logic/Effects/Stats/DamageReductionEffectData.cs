namespace KelGameLogic;

/// <summary>A unit takes less damage of one kind.</summary>
public abstract class DamageReductionEffectData : StatEffectData
{
    protected DamageReductionEffectData() => IsBuff = true;

    /// <summary>Percent of the damage that is taken away.</summary>
    [StorageKey("reduction_percent")] public uint Percent { get; init; }
    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("reduction_percent_lvl_values")] public SkillProgressionData<uint>? PercentByLevel { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }

    public override bool IsSettledAtStart => true;

    public override uint GetDuration(int levelIndex) =>
        GameLogicFacade.ToOneOrMoreSteps(MillisecondsByLevel.At(levelIndex, Milliseconds));

    public override StatChange GetChange(GameState state, StatEffect effect) =>
        ReducingBy(PercentByLevel.At(effect.Context.LevelIndex, Percent));

    /// <summary>More than everything can't be taken away.</summary>
    public static StatChange ReducingBy(uint percent) => StatChange.ByPercent(100 - Math.Min(100, percent));

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Percent => DescriptionText.Percent(PercentByLevel.At(levelIndex, Percent)),
        DescriptionVariableType.Duration => DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds)),
        _ => null,
    };
}

public sealed class PhysicalDamageReductionEffectData : DamageReductionEffectData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.PhysicalDamageReduction;
}

public sealed class MagicalDamageReductionEffectData : DamageReductionEffectData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MagicalDamageReduction;
}

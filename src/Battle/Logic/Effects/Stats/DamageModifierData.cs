namespace KelGameLogic;

/// <summary>A unit's attacks are stronger or weaker.</summary>
public abstract class DamageModifierData : StatEffectData
{
    protected DamageModifierData() => IsBuff = true;

    [StorageKey("damage_multiplier")] public FInt Factor { get; init; } = FInt.One;
    [StorageKey("additional_damage")] public FInt Bonus { get; init; }
    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("damage_multiplier_lvl_values")] public SkillProgressionData<FInt>? FactorByLevel { get; init; }
    [StorageKey("additional_damage_lvl_values")] public SkillProgressionData<FInt>? BonusByLevel { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }

    public override bool IsSettledAtStart => true;

    public override uint GetDuration(int levelIndex) =>
        GameLogicFacade.ToOneOrMoreSteps(MillisecondsByLevel.At(levelIndex, Milliseconds));

    public override StatChange GetChange(GameState state, StatEffect effect) => GetChange(effect.Context.LevelIndex);

    protected StatChange GetChange(int levelIndex) => new(FactorByLevel.At(levelIndex, Factor), BonusByLevel.At(levelIndex, Bonus));
}

public sealed class PhysicalDamageModifierData : DamageModifierData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.PhysicAtk;

    public override string? Describe(DescriptionVariableType type, int levelIndex)
    {
        var (factor, bonus) = GetChange(levelIndex);
        return type switch
        {
            DescriptionVariableType.Percent => DescriptionText.PercentChange(((factor + bonus) * 100).ToInt()),
            DescriptionVariableType.Duration => DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds)),
            _ => null,
        };
    }
}

public sealed class MagicalDamageModifierData : DamageModifierData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MagicAtk;
}

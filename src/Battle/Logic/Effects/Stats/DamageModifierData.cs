namespace KelGameLogic;

/// <summary>A unit's attacks are stronger or weaker.</summary>
public abstract class DamageModifierData : SettledStatEffectData
{
    protected DamageModifierData() => IsBuff = true;

    [StorageKey("damage_multiplier")] public FInt Factor { get; init; } = FInt.One;
    [StorageKey("additional_damage")] public FInt Bonus { get; init; }
    [StorageKey("damage_multiplier_lvl_values")] public SkillProgressionData<FInt>? FactorByLevel { get; init; }
    [StorageKey("additional_damage_lvl_values")] public SkillProgressionData<FInt>? BonusByLevel { get; init; }

    public override StatChange GetChange(GameState state, StatEffect effect) => GetChange(effect.Context.LevelIndex);

    protected StatChange GetChange(int levelIndex) =>
        new(FactorByLevel.At(levelIndex, Factor), BonusByLevel.At(levelIndex, Bonus));
}

public sealed class PhysicalDamageModifierData : DamageModifierData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.PhysicAtk;

    public override string? Describe(DescriptionVariableType type, int levelIndex)
    {
        if (type != DescriptionVariableType.Percent) return base.Describe(type, levelIndex);
        var (factor, bonus) = GetChange(levelIndex);
        return DescriptionText.PercentChange(((factor + bonus) * 100).ToInt());
    }
}

public sealed class MagicalDamageModifierData : DamageModifierData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MagicAtk;

    public override string? Describe(DescriptionVariableType type, int levelIndex) => null;
}

namespace KelGameLogic;

/// <summary>A unit acts faster or slower.</summary>
public sealed class AttackSpeedModifierEffectData : StatEffectData
{
    [StorageKey("effect_duration")] public uint Milliseconds { get; init; }

    /// <summary>100 leaves the speed unchanged.</summary>
    [StorageKey("percentage")] public uint Percentage { get; init; } = 100;

    /// <summary>Percent added after the multiplication.</summary>
    [StorageKey("slow_speed_bonus")] public int Bonus { get; init; }

    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }
    [StorageKey("speed_lvl")] public SkillProgressionData<uint>? PercentageByLevel { get; init; }
    [StorageKey("speed_bonus_lvl")] public SkillProgressionData<int>? BonusByLevel { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.ActionSpeedModifier;

    public override uint GetDuration(int levelIndex) =>
        GameLogicFacade.ToOneOrMoreSteps(MillisecondsByLevel.At(levelIndex, Milliseconds));

    protected override bool Affects(UnitState unit, int levelIndex) =>
        !Immunity.Blocks(unit, ModifiedAttribute.ATTACK_SPEED, PercentageByLevel.At(levelIndex, Percentage));

    public override StatChange GetChange(GameState state, StatEffect effect)
    {
        int level = effect.Context.LevelIndex;
        return new((FInt)PercentageByLevel.At(level, Percentage) / 100, (FInt)BonusByLevel.At(level, Bonus) / 100);
    }

    /// <summary>In its last step the effect still speeds its unit up by 1. All peers do so.</summary>
    public override StatChange GetLastChange(StatEffect effect) => StatChange.Adding(FInt.One);

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Speed or DescriptionVariableType.Percent =>
            DescriptionText.Percent((long)PercentageByLevel.At(levelIndex, Percentage) + BonusByLevel.At(levelIndex, Bonus)),
        DescriptionVariableType.Duration => DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds)),
        _ => null,
    };
}

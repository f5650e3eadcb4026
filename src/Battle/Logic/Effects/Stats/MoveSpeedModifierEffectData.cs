namespace KelGameLogic;

/// <summary>A unit walks faster or slower. A unit takes one such change at a time.</summary>
public class MoveSpeedModifierEffectData : StatEffectData
{
    [StorageKey("effect_duration")] public uint Milliseconds { get; init; }

    /// <summary>100 leaves the speed unchanged.</summary>
    [StorageKey("percentage")] public uint Percentage { get; init; } = 100;

    /// <summary>Added to the factor as a whole number.</summary>
    [StorageKey("slow_speed_bonus")] public int Bonus { get; init; }

    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }
    [StorageKey("speed_lvl")] public SkillProgressionData<uint>? PercentageByLevel { get; init; }
    [StorageKey("speed_bonus_lvl")] public SkillProgressionData<int>? BonusByLevel { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MoveSpeedModifier;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToSteps(MillisecondsByLevel.At(levelIndex, Milliseconds));

    protected override bool Affects(UnitState unit, int levelIndex) =>
        !unit.IsMoveSpeedModified && !Immunity.Blocks(unit, ModifiedAttribute.MOVE_SPEED, PercentageByLevel.At(levelIndex, Percentage));

    public override StatChange GetChange(GameState state, StatEffect effect)
    {
        int level = effect.Context.LevelIndex;
        return new((FInt)PercentageByLevel.At(level, Percentage) / 100, BonusByLevel.At(level, Bonus));
    }

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Speed =>
            DescriptionText.PercentChange((long)PercentageByLevel.At(levelIndex, Percentage) + BonusByLevel.At(levelIndex, Bonus)),
        DescriptionVariableType.Duration => DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds)),
        _ => null,
    };
}

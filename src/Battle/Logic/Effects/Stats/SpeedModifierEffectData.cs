namespace KelGameLogic;

/// <summary>A unit acts or walks at another speed.</summary>
public abstract class SpeedModifierEffectData : StatEffectData
{
    [StorageKey("effect_duration")] public uint Milliseconds { get; init; }

    /// <summary>100 leaves the speed unchanged.</summary>
    [StorageKey("percentage")] public uint Percentage { get; init; } = 100;

    /// <summary>Added after the multiplication.</summary>
    [StorageKey("slow_speed_bonus")] public int Bonus { get; init; }

    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }
    [StorageKey("speed_lvl")] public SkillProgressionData<uint>? PercentageByLevel { get; init; }
    [StorageKey("speed_bonus_lvl")] public SkillProgressionData<int>? BonusByLevel { get; init; }

    protected uint GetMilliseconds(int levelIndex) => MillisecondsByLevel.At(levelIndex, Milliseconds);
    protected uint GetPercentage(int levelIndex) => PercentageByLevel.At(levelIndex, Percentage);
    protected int GetBonus(int levelIndex) => BonusByLevel.At(levelIndex, Bonus);

    protected override bool Affects(UnitState unit, int levelIndex) =>
        GetPercentage(levelIndex) >= 100 || !Immunity.BlocksSlowing(unit);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(GetMilliseconds(levelIndex)) : null;
}

namespace KelGameLogic;

/// <summary>How far a unit has grown, each counted from 0. Creeps have a level only.</summary>
public readonly record struct GrowthIndices(int Level, int Rank = 0, int Mastery = 0);

/// <summary>A hero's number that grows with level, rank and mastery.</summary>
[Shared]
public sealed class HeroProgressionData
{
    [StorageKey("base_value")] public FInt BaseValue { get; init; }

    /// <summary>
    /// Half of the base more with each level, then 30 percent with each rank, then 4 percent with each mastery.
    /// </summary>
    public FInt GetValue(in GrowthIndices at) =>
        BaseValue * Percent(100 + 50L * at.Level) * Percent(100 + 30L * at.Rank) * Percent(100 + 4L * at.Mastery);

    static FInt Percent(long percent) => FInt.FromRaw((percent * FInt.OneRaw + 50) / 100);
}

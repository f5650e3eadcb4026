namespace KelGameLogic;

/// <summary>A unit misses more often. Several blinds multiply.</summary>
public sealed class BlindEffectData : StatEffectData
{
    [StorageKey("duration")] public uint Milliseconds { get; init; }

    /// <summary>The share of its chance to hit that the unit keeps.</summary>
    [StorageKey("hit_chance_percent")] public uint Percentage { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.HitChance;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToSteps(Milliseconds);

    public override uint GetTurns(int levelIndex) => AllButLast(GetDuration(levelIndex));

    public override StatChange GetChange(GameState state, StatEffect effect) => StatChange.ByPercent(Percentage);

    public override StatChange GetLastChange(StatEffect effect) => effect.Change;

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(Milliseconds) : null;
}

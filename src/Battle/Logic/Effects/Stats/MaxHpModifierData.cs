namespace KelGameLogic;

/// <summary>A unit has more HP for a time, its present ones included.</summary>
public sealed class MaxHpModifierData : StatEffectData
{
    [StorageKey("effect_duration")] public uint Milliseconds { get; init; }

    /// <summary>In spite of its name a plain factor: 2 doubles the HP. 0 counts as 1.</summary>
    [StorageKey("percentage")] public uint Factor { get; init; }

    [StorageKey("bonus_value")] public uint Bonus { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MaxHP;

    public override bool IsSettledAtStart => true;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToOneOrMoreSteps(Milliseconds);

    public override uint GetTurns(int levelIndex) => GetDuration(levelIndex) + 1;

    public override StatChange GetChange(GameState state, StatEffect effect) => new(Math.Max(1, Factor), Bonus);
}

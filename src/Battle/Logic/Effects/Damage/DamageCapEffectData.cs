namespace KelGameLogic;

/// <summary>Limits for a time what one hit can take from a unit. The lowest of several caps holds.</summary>
public sealed class DamageCapEffectData : StatEffectData
{
    [StorageKey("duration")] public uint Milliseconds { get; init; }

    /// <summary>HP, or percent of the unit's maximum.</summary>
    [StorageKey("cap_amount")] public uint Amount { get; init; }

    [StorageKey("cap_is_percent")] public bool IsPercent { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.DamageCap;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToSteps(Milliseconds);

    public override uint GetTurns(int levelIndex) => AllButLast(GetDuration(levelIndex));

    public override StatChange GetChange(GameState state, StatEffect effect) =>
        StatChange.By(IsPercent ? (uint)((ulong)effect.Bearer(state).Stats.MaxHP * Amount / 100) : Amount);

    public override StatChange GetLastChange(StatEffect effect) => StatChange.By(FInt.MaxValue);
}

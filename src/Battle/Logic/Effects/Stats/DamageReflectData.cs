namespace KelGameLogic;

/// <summary>Attackers get back a part of the damage that they do to a unit.</summary>
public sealed class DamageReflectData : StatEffectData
{
    [StorageKey("effect_duration")] public uint Milliseconds { get; init; }

    /// <summary>100 gives back everything. Only whole hundreds count.</summary>
    [StorageKey("percentage")] public FInt Percentage { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.DamageReflection;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToOneOrMoreSteps(Milliseconds);

    public override uint GetTurns(int levelIndex) => GetDuration(levelIndex) + 1;

    public override StatChange GetChange(GameState state, StatEffect effect) => StatChange.Adding(Percentage);
}

namespace KelGameLogic;

/// <summary>In some steps, left to chance, a unit takes less damage.</summary>
public sealed class PercentDamageReductionEffectData : StatEffectData
{
    public PercentDamageReductionEffectData() => AllowDuplicate = false;

    /// <summary>A roll from 0 to 99 must be higher.</summary>
    [StorageKey("random_percentage")] public FInt Threshold { get; init; }

    /// <summary>Percent of the damage that is taken away.</summary>
    [StorageKey("damage_reduction_percent")] public uint Percent { get; init; }

    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("is_last_forever")] public bool IsPermanent { get; init; }
    [StorageKey("reduce_physical")] public bool ReducesPhysical { get; init; }
    [StorageKey("reduce_magical")] public bool ReducesMagical { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) =>
        (stat == UnitStat.PhysicalDamageReduction && ReducesPhysical)
            || (stat == UnitStat.MagicalDamageReduction && ReducesMagical);

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToOneOrMoreSteps(Milliseconds);

    public override uint GetTurns(int levelIndex) => IsPermanent ? uint.MaxValue : GetDuration(levelIndex);

    public override StatChange GetChange(GameState state, StatEffect effect) =>
        state.Logic.Random.Next(0, 100) > Threshold ? DamageReductionEffectData.ReducingBy(Percent) : StatChange.None;
}

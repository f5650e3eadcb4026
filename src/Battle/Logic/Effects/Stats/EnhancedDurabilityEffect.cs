namespace KelGameLogic;

/// <summary>
/// Limits what a unit can lose within a window of time. The window opens with the first loss, and each loss leaves less
/// for the rest of it. The effect lasts for the whole battle.
/// </summary>
public sealed class EnhancedDurabilityData : SkillEffectData<EnhancedDurabilityEffect>
{
    /// <summary>The share of its maximum HP that the unit can lose.</summary>
    [StorageKey("max_cap")] public FInt MaxShare { get; init; }

    /// <summary>Length of the window.</summary>
    [StorageKey("reset_duration")] public uint Milliseconds { get; init; }

    public override void AddToTarget(GameState state, in ActionContext context, EffectInstance effect) =>
        effect.Bearer(state).Stats.Add(state, UnitStat.DamageCap, (EnhancedDurabilityEffect)effect);
}

public sealed partial class EnhancedDurabilityEffect : ValueEffectInstance
{
    /// <summary>0 until the unit was first looked at.</summary>
    [Dump("prevHP")] FInt previousHp;

    [Dump("defaultDamageCap")] FInt fullCap;

    /// <summary>The step in which the full cap is settled: by then the HP of a hero's gear count too.</summary>
    uint settledIn;

    [Dump("isActived")] bool isWindowOpen;
    [Dump("damageTaken")] FInt damageTaken;

    EnhancedDurabilityData Record => (EnhancedDurabilityData)Data;

    public override void Next(GameState state)
    {
        var unit = Bearer(state);
        if (previousHp == 0)
        {
            previousHp = unit.Stats.MaxHP;
            settledIn = state.Tag + 1;
        }
        if (state.Tag <= settledIn) fullCap = unit.Stats.MaxHP * Record.MaxShare;
        FInt hp = unit.Hp.CurrentHP;
        if (hp == 0) (isWindowOpen, damageTaken) = (false, FInt.Zero);
        else if (previousHp > hp)
        {
            if (!isWindowOpen) StartStep = state.Tag;
            isWindowOpen = true;
            damageTaken += previousHp - hp;
        }
        previousHp = hp;
        Change = StatChange.By(isWindowOpen ? FInt.Max(FInt.One, fullCap - damageTaken) : fullCap);
        if (isWindowOpen && state.Tag - StartStep >= GameLogicFacade.ToSteps(Record.Milliseconds))
        {
            isWindowOpen = false;
            damageTaken = FInt.Zero;
        }
    }

    /// <summary>Leaves less for further hits of the same step. The next step counts what was lost in all.</summary>
    public void Spend(uint damage) => Modifier = FInt.Max(FInt.One, Modifier - damage);
}

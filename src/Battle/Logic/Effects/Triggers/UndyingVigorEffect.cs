namespace KelGameLogic;

/// <summary>
/// Heals a unit that is hurt when it is already weak, in several portions. Then it needs time to gather strength.
/// </summary>
public sealed class UndyingVigorEffectData : SkillEffectData<UndyingVigorEffect>
{
    /// <summary>Below this share of its maximum HP a unit is weak.</summary>
    [StorageKey("trigger_hp_fraction")] public FInt WeakShare { get; init; }

    /// <summary>The share of the maximum HP that all portions give together.</summary>
    [StorageKey("recover_hp_fraction")] public FInt HealedShare { get; init; }

    /// <summary>Milliseconds, as all times here.</summary>
    [StorageKey("heal_interval")] public uint Interval { get; init; }
    [StorageKey("heal_count")] public uint Portions { get; init; }

    /// <summary>Damage that the unit deals with these actions shortens the pause.</summary>
    [StorageKey("refund_listeners")] public LogEventListenerData[] RefundListeners { get; init; } = [];
    [StorageKey("refund")] public uint Refund { get; init; }
    [StorageKey("cooldown")] public uint Cooldown { get; init; }

    public uint IntervalSteps => GameLogicFacade.ToOneOrMoreSteps(Interval);
    public uint RefundSteps => GameLogicFacade.ToOneOrMoreSteps(Refund);
    public uint CooldownSteps => GameLogicFacade.ToOneOrMoreSteps(Cooldown);
}

public sealed partial class UndyingVigorEffect : EffectInstance
{
    [Dump("isActivated")] bool isActive;
    [Dump("cooldownStartTag")] uint lastHeal;
    [Dump("previousHP")] uint previousHp;
    [Dump("triggerHP")] uint weakHp;
    [Dump("recoverHPAmt")] uint portion;
    [Dump("currentTriggerNo")] uint givenPortions;
    [Fresh, Dump("isTriggered")] bool hasHealed;
    [Dump("RefundedCDInTag")] uint refundedSteps;

    public new UndyingVigorEffectData Data => (UndyingVigorEffectData)base.Data;

    public override uint Amount => hasHealed ? portion : 0;

    public override void Next(GameState state)
    {
        var unit = Bearer(state);
        if (unit.Hp.CurrentHP == 0) return;
        // In the step in which the battle gives a hero this, the HP of its gear don't count yet.
        if (weakHp == 0 && state.Tag > StartStep)
        {
            weakHp = (Data.WeakShare * unit.Stats.MaxHP).ToUInt();
            portion = (Data.HealedShare * unit.Stats.MaxHP).ToUInt() / Math.Max(1, Data.Portions);
        }
        if (isActive) Recover(state, unit);
        else Watch(state, unit);
    }

    void Watch(GameState state, UnitState unit)
    {
        if (previousHp < weakHp && unit.Hp.CurrentHP < previousHp)
        {
            isActive = true;
            StartStep = state.Tag;
            givenPortions = 0;
            Heal(state, unit);
        }
        previousHp = unit.Hp.CurrentHP;
    }

    void Recover(GameState state, UnitState unit)
    {
        if (givenPortions < Data.Portions && state.Tag - lastHeal >= Data.IntervalSteps) Heal(state, unit);
        if (Data.CooldownSteps < state.Tag + refundedSteps - StartStep)
        {
            isActive = false;
            refundedSteps = 0;
        }
        foreach (var listener in Data.RefundListeners)
            foreach (ref readonly var e in listener.Hear(state))
                if (e.Type == LogicEventType.OnActionDoDamage && e.Context.SourceId == Owner.Id)
                    refundedSteps += Data.RefundSteps;
    }

    void Heal(GameState state, UnitState unit)
    {
        unit.Heal(portion);
        lastHeal = state.Tag;
        givenPortions++;
        hasHealed = true;
    }
}

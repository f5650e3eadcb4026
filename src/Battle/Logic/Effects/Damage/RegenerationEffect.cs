namespace KelGameLogic;

/// <summary>A unit slowly recovers, faster when it hasn't fought for a while. This lasts for the whole battle.</summary>
public sealed class RegenerationEffectData : SkillEffectData<RegenerationEffect>
{
    /// <summary>Shares of the maximum HP, each time.</summary>
    [StorageKey("out_of_combat_ratio")] public FInt RestingShare { get; init; }
    [StorageKey("in_combat_ratio")] public FInt FightingShare { get; init; }

    /// <summary>Milliseconds from one time to the next.</summary>
    [StorageKey("out_of_combat_interval")] public uint RestingInterval { get; init; }
    [StorageKey("in_combat_interval")] public uint FightingInterval { get; init; }

    /// <summary>Milliseconds from the last fighting until the unit rests.</summary>
    [StorageKey("out_of_combat_delay")] public uint RestDelay { get; init; }

    /// <summary>What may count as fighting.</summary>
    [StorageKey("combat_listeners")] public LogEventListenerData[] CombatListeners { get; init; } = [];
}

/// <summary>Its start is moved to the unit's last fighting.</summary>
public sealed partial class RegenerationEffect : EffectInstance
{
    [Dump("isOutOfCombat")] bool isResting = true;

    /// <summary>HP for each time, by the maximum HP that the unit began with.</summary>
    [Dump("outOfCombatRegen")] FInt restingAmount;
    [Dump("inCombatRegen")] FInt fightingAmount;

    /// <summary>The step of the last healing.</summary>
    [Dump("regenTag")] uint lastHeal;

    [Fresh] uint healed;

    public override uint Amount => healed;

    RegenerationEffectData Record => (RegenerationEffectData)Data;

    public override void Next(GameState state)
    {
        var unit = Bearer(state);
        if (restingAmount == 0) Begin(state, unit);
        if (HasFought(state))
        {
            StartStep = state.Tag;
            isResting = false;
        }
        if (!isResting && state.Tag - StartStep > GameLogicFacade.ToOneOrMoreSteps(Record.RestDelay)) isResting = true;
        if (!unit.IsDead && !unit.IsUnselected && unit.Hp.CurrentHP != unit.Stats.MaxHP) Heal(state, unit);
    }

    void Begin(GameState state, UnitState unit)
    {
        // In the step in which the battle gives a hero this, the HP of its gear don't count yet.
        if (state.Tag > StartStep)
        {
            restingAmount = unit.Stats.MaxHP * Record.RestingShare;
            fightingAmount = unit.Stats.MaxHP * Record.FightingShare;
        }
        if (restingAmount == 0) lastHeal = state.Tag;
    }

    bool HasFought(GameState state)
    {
        foreach (var listener in Record.CombatListeners)
            foreach (ref readonly var e in listener.Hear(state))
                if ((e.Type == LogicEventType.OnActionDoDamage && e.Context.SourceId == Owner.Id)
                    || (e.Type == LogicEventType.OnReceiveDamage && e.TargetId == Owner.Id)) return true;
        return false;
    }

    void Heal(GameState state, UnitState unit)
    {
        uint interval = GameLogicFacade.ToOneOrMoreSteps(isResting ? Record.RestingInterval : Record.FightingInterval);
        if (state.Tag - lastHeal < interval) return;
        lastHeal = state.Tag;
        healed = (isResting ? restingAmount : fightingAmount).ToUInt();
        unit.Heal(healed);
    }
}

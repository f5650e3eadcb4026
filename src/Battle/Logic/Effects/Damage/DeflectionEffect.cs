namespace KelGameLogic;

/// <summary>
/// A unit takes changed damage of one kind until it is hit. Then the protection lasts a moment longer, is gone for the
/// rest of its cycle, and comes back. This goes on for the whole battle.
/// </summary>
public sealed class DeflectionEffectData : SkillEffectData<DeflectionEffect>
{
    /// <summary>Multiplies the damage.</summary>
    [StorageKey("deflect_multiplier")] public FInt Factor { get; init; } = FInt.One;

    /// <summary>Milliseconds that the protection lasts after a hit.</summary>
    [StorageKey("active_duration")] public uint ActiveTime { get; init; }

    /// <summary>Milliseconds from a hit until the protection waits for the next one.</summary>
    [StorageKey("cycle_duration")] public uint CycleTime { get; init; }

    /// <summary>One of the two reductions of damage.</summary>
    [StorageKey("attribute_enum")] public ModifiedAttribute Attribute { get; init; }

    /// <summary>Without one the protection never ends.</summary>
    [StorageKey("hit_listener")] public LogEventListenerData? HitListener { get; init; }

    /// <summary>Started once for each hit that ends the waiting.</summary>
    [StorageKey("deflect_setups")] public SkillSetupData[] Setups { get; init; } = [];

    public uint ActiveSteps => GameLogicFacade.ToOneOrMoreSteps(ActiveTime);
    public uint CycleSteps => GameLogicFacade.ToOneOrMoreSteps(CycleTime);

    public override IEnumerable<BaseActionData> Children => Setups;

    /// <summary>One effect starts the set-ups, a second one changes the damage.</summary>
    public override void AddToTarget(GameState state, in ActionContext context, EffectInstance effect)
    {
        base.AddToTarget(state, context, effect);
        if (Attribute is not (ModifiedAttribute.PHY_DAMAGE_REDUCTION or ModifiedAttribute.MAG_DAMAGE_REDUCTION)) return;
        var second = (DeflectionEffect)CreateInstance(state, context)!;
        second.IsOnStat = true;
        effect.Bearer(state).Stats.Add(state, Attribute.ToStat()!.Value, second);
    }
}

public sealed partial class DeflectionEffect : ValueEffectInstance
{
    [Dump("isActivated")] bool isHit;
    [Dump("runEffect")] bool hasStartedSetups;

    public bool IsOnStat { get; set; }

    DeflectionEffectData Record => (DeflectionEffectData)Data;

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        Modifier = Record.Factor;
    }

    public override void Next(GameState state)
    {
        if (!isHit)
        {
            WatchForHit(state);
            return;
        }
        uint age = state.Tag - StartStep;
        Modifier = age < Record.ActiveSteps || age >= Record.CycleSteps ? Record.Factor : FInt.One;
        if (!hasStartedSetups && !IsOnStat)
            foreach (var setup in Record.Setups) setup.Start(state, Context);
        hasStartedSetups = isHit = age < Record.CycleSteps;
    }

    void WatchForHit(GameState state)
    {
        if (Record.HitListener == null) return;
        foreach (ref readonly var e in Record.HitListener.Hear(state))
        {
            if (e.Type != LogicEventType.OnReceiveDamage || e.TargetId != Owner.Id) continue;
            StartStep = state.Tag;
            isHit = true;
        }
    }
}

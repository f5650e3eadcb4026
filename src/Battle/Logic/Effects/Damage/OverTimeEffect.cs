namespace KelGameLogic;

/// <summary>Does something again and again: a poison, a slow healing, a burning ground.</summary>
public sealed class OverTimeEffectData : SkillEffectData<OverTimeEffect>
{
    [StorageKey("status_effect_data")] public SkillEffectData? TickEffect { get; init; }

    /// <summary>One more time, at the very start.</summary>
    [StorageKey("trigger_at_start")] public bool TicksAtStart { get; init; }

    [StorageKey("time_interval")] public uint Interval { get; init; }
    [StorageKey("trigger_count")] public uint Ticks { get; init; }

    /// <summary>Follows in the step after the last time.</summary>
    [StorageKey("end_effect_data")] public SkillEffectData? EndEffect { get; init; }

    [StorageKey("trigger_setup_data")] public SkillSetupData[] TickSetups { get; init; } = [];

    public uint IntervalSteps => GameLogicFacade.ToOneOrMoreSteps(Interval);

    public override IEnumerable<BaseActionData> Children => [.. Present(TickEffect, EndEffect), .. TickSetups];
}

/// <summary>What the HP bar shows of an effect that goes on.</summary>
public enum OverTimeState
{
    None = 0,
    Heal = 1,
    Damage = 2,
}

public sealed partial class OverTimeEffect : EffectInstance
{
    /// <summary>The number of the next tick.</summary>
    [Dump("tickCount")] uint tick;

    /// <summary>What the tick of this step did.</summary>
    [Fresh, Dump("innerState")] public EffectInstance? TickInstance { get; private set; }

    [Fresh, Dump("isTriggered")] public bool HasTicked { get; private set; }
    [Fresh] public StepList<SkillSetupInstance> StartedSetups { get; } = new();

    /// <summary>HP that are still to come or to go.</summary>
    [Dump] public uint LeftOverValue { get; private set; }

    [Dump("currState")] public OverTimeState CurrentState { get; private set; }

    OverTimeEffectData Record => (OverTimeEffectData)Data;

    public override uint Duration => Record.IntervalSteps * Record.Ticks;

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        AllowDuplicate = true;
        if (Record.TickEffect is { } inner) (IsBuff, IsDebuff) = (inner.IsBuff, inner.IsDebuff);
        tick = Record.TicksAtStart ? 0u : 1u;
    }

    public override void Next(GameState state)
    {
        var unit = Bearer(state);
        if (tick > Record.Ticks)
        {
            Ended = true;
            ApplyToBearer(Record.EndEffect, state);
        }
        else if (state.Tag == StartStep + Record.IntervalSteps * tick) Tick(state, unit);
        else if (state.Tag == StartStep && Record.TickEffect is HealEffectData { IsBuff: true } heal)
            ShowLeftOver(unit, OverTimeState.Heal, heal.GetAmount(unit, Context.LevelIndex));
    }

    void Tick(GameState state, UnitState unit)
    {
        HasTicked = true;
        TickInstance = Record.TickEffect?.CreateInstance(state, Context);
        TickInstance?.Next(state);
        if (TickInstance is HealEffect { IsBuff: true }) ShowLeftOver(unit, OverTimeState.Heal, TickInstance.Amount);
        else if (TickInstance is DamageEffect { IsDebuff: true }) ShowLeftOver(unit, OverTimeState.Damage, TickInstance.Amount);
        foreach (var setup in Record.TickSetups) StartedSetups.Add(setup.Start(state, Context));
        tick++;
    }

    /// <summary>Nothing is to come any more.</summary>
    public override void Remove()
    {
        base.Remove();
        if (CurrentState != OverTimeState.None) ShowLeftOver(Bearer(Owner.Logic.Current), CurrentState, perTick: 0);
    }

    void ShowLeftOver(UnitState unit, OverTimeState kind, uint perTick)
    {
        CurrentState = kind;
        LeftOverValue = perTick * (Record.Ticks - tick);
        if (kind == OverTimeState.Heal) unit.UpdateHotTotal();
        else unit.UpdateDotTotal();
    }
}

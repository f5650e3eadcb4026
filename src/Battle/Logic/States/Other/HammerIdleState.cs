namespace KelGameLogic;

/// <summary>A thrown weapon lies on the ground until its hero picks it up or calls it.</summary>
public sealed class TovikHammerIdleStateData : ActionStateData<HammerIdleState>
{
    /// <summary>Milliseconds until the weapon comes back by itself.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>The hero picks the weapon up from this distance to its own edge.</summary>
    [StorageKey("pickup_radius")] public FInt PickupRadius { get; init; }

    /// <summary>The event with which the hero calls the weapon, and what then starts.</summary>
    [StorageKey("trigger_listener")] public LogEventListenerData? TriggerListener { get; init; }
    [StorageKey("trigger_setup")] public SkillSetupData? TriggerSetup { get; init; }

    /// <summary>A weapon that was called is gone with this event.</summary>
    [StorageKey("end_listener")] public LogEventListenerData? EndListener { get; init; }

    /// <summary>Started when the weapon is gone from the ground.</summary>
    [StorageKey("tick_setups")] public SkillSetupData[] LastSetups { get; init; } = [];

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(TriggerSetup), .. LastSetups];
}

public sealed partial class HammerIdleState : ActionStateInstance
{
    [Dump] bool isTriggered;
    [Dump] bool isEnded;

    public new TovikHammerIdleStateData Data => (TovikHammerIdleStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        Listen(state);
        if (state.Find<HeroState>(Context.Command.OwnerId) is { IsUnselected: false } hero
            && !(isTriggered ? isEnded : IsPickedUp(state.Find(Owner.Id)!, hero, state))) return this;
        foreach (var setup in Data.LastSetups) setup.Start(state, Context);
        End(state);
        return StateAfterEnd(state);
    }

    void Listen(GameState state)
    {
        for (int i = CountEvents(Data.TriggerListener, LogicEventType.OnGeneralTrigger, state); i > 0; i--)
        {
            isTriggered = true;
            Data.TriggerSetup?.Start(state, Context);
        }
        isEnded |= CountEvents(Data.EndListener, LogicEventType.OnCastEnd, state) > 0;
    }

    /// <summary>How many events of the hero count.</summary>
    int CountEvents(LogEventListenerData? listener, LogicEventType type, GameState state)
    {
        int count = 0;
        if (listener != null)
            foreach (ref readonly var heard in listener.Hear(state))
                if (heard.Type == type && heard.Context.Command.OwnerId == Context.Command.OwnerId) count++;
        return listener?.HearsAll == false ? Math.Min(count, 1) : count;
    }

    /// <summary>When its time is over the weapon comes to the hero, who has it in the next step.</summary>
    bool IsPickedUp(EntityState weapon, HeroState hero, GameState state)
    {
        if (state.Tag + 1 >= StartStep + Data.DurationSteps) weapon.MoveTo(hero.Position.Start, FVector.One);
        return FVector.IsWithin(hero.Position.Start, weapon.Position.Start, Data.PickupRadius + hero.HitRadius);
    }
}

namespace KelGameLogic;

/// <summary>For a while, answers what happens to the unit with set-ups.</summary>
public sealed class EventTriggerEffectData : StatusKindEffectData<EventTriggerEffect>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("listeners")] public LogEventListenerData[] Listeners { get; init; } = [];
    [StorageKey("setups")] public SkillSetupData[] Setups { get; init; } = [];

    /// <summary>The answer is aimed at the unit itself, else at whoever caused the event.</summary>
    [StorageKey("at_carrier")] public bool IsAtBearer { get; init; }

    public override IEnumerable<BaseActionData> Children => Setups;
}

public sealed partial class EventTriggerEffect : EffectInstance
{
    public new EventTriggerEffectData Data => (EventTriggerEffectData)base.Data;

    public override uint Duration => GameLogicFacade.ToSteps(Data.Duration);

    public override void Next(GameState state)
    {
        Ended = StartStep + Duration < state.Tag + 1;
        if (Ended) return;
        foreach (var listener in Data.Listeners)
            foreach (ref readonly var e in listener.Hear(state))
            {
                if (e.TargetId != Owner.Id) continue;
                Answer(state, e);
                if (!listener.HearsAll) break;
            }
    }

    void Answer(GameState state, in LogicEvent e)
    {
        if (state.Find(Data.IsAtBearer ? Owner.Id : e.Context.Command.OwnerId) is not { } subject) return;
        var context = new ActionContext(state, Context, targetId: 0, subject.Position.Start);
        foreach (var setup in Data.Setups) setup.Start(state, context);
    }
}

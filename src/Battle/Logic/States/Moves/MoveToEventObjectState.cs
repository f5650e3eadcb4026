namespace KelGameLogic;

/// <summary>A run to an object that an event names, such as the place where something thrown came down.</summary>
public sealed class MoveToEventObjectStateData : MoveStateData<MoveToEventObjectState>
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    [StorageKey("start_skill")] public SkillSetupData? StartSkill { get; init; }
    [StorageKey("event_listener")] public LogEventListenerData? EventListener { get; init; }

    /// <summary>Started on arrival, and also when the time is over before.</summary>
    [StorageKey("end_skill")] public SkillSetupData? EndSkill { get; init; }

    public override IEnumerable<BaseActionData> Children
    {
        get
        {
            foreach (var child in base.Children) yield return child;
            if (StartSkill != null) yield return StartSkill;
            if (EndSkill != null) yield return EndSkill;
        }
    }
}

public sealed partial class MoveToEventObjectState : DataActionStateInstance<MoveToEventObjectStateData>
{
    /// <summary>The event comes within so many steps after the first, or never.</summary>
    const uint LongestWait = 2;

    [Dump] FVector targetPosition;
    [Dump] FVector direction;
    [Dump("isInitialized")] bool hasTarget;
    [Dump("previousFrameTag")] uint previousTag;
    [Dump("reaminingDistance")] FInt remainingDistance;
    [Dump] FInt totalDistance;

    public override FInt SpeedPerStep(GameState state) => GameLogicFacade.PerStep(AtPace(Data.Speed, state));

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        Listen(mover, state);
        if (state.Tag == StartStep)
        {
            Data.StartSkill?.Start(state, Context);
            Enter(state);
        }
        if (!hasTarget && StartStep + LongestWait < state.Tag) return Owner.CreateDefaultState(state);
        if (!(hasTarget && Move(mover, state)) && StartStep + Data.MaxDurationSteps >= state.Tag) return this;
        Data.EndSkill?.Start(state, Context);
        return Finish(state);
    }

    void Listen(EntityState mover, GameState state)
    {
        if (Data.EventListener is not { } listener) return;
        foreach (ref readonly var heard in listener.Hear(state))
        {
            if (heard.Type != LogicEventType.OnGeneralTrigger || heard.Context.Command.OwnerId != Context.Command.OwnerId)
                continue;
            // What was thrown at a creep may have killed it, and most creeps leave the battle at once.
            SetTarget(state.Find(heard.TargetId)?.Position.Start ?? heard.Context.TargetPosition, mover, state);
            if (!listener.HearsAll) break;
        }
    }

    void SetTarget(FVector position, EntityState mover, GameState state)
    {
        hasTarget = true;
        targetPosition = position;
        direction = (position - mover.Position.Start).Normalize(out totalDistance);
        remainingDistance = totalDistance;
        previousTag = state.Tag;
        var speed = SpeedPerStep(state);
        if (speed > 0)
            (mover as UnitState)?.CollisionOverride.SetOverride(Data.CollisionFlags, state.Tag, (totalDistance / speed).ToUInt());
    }

    /// <returns>Whether the mover arrived.</returns>
    bool Move(EntityState mover, GameState state)
    {
        var length = (state.Tag - previousTag) * SpeedPerStep(state);
        previousTag = state.Tag;
        remainingDistance -= length;
        var way = targetPosition - mover.Position.Start;
        if (way.Length > length && FVector.Dot(way, direction) > 0)
        {
            mover.MoveTo(mover.Position.Start + direction * length, direction);
            return remainingDistance <= 0;
        }
        mover.MoveTo(targetPosition, direction);
        return true;
    }
}

namespace KelGameLogic;

/// <summary>A time in which the player steers the hero: each further move command is a step of this one state.</summary>
public sealed class DPadMoveStateData : MoveStateData<DPadMoveState>
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(Duration) : null;
}

public sealed partial class DPadMoveState : DataActionStateInstance<DPadMoveStateData>
{
    [Dump("remainingTag")] public uint StepsLeft { get; private set; }

    /// <summary>Commands of this action steer.</summary>
    [Dump("moveActionID")] uint steeringActionId;

    [Dump("hasInputThisFrame")] bool hasInput;

    /// <summary>The player's step when the latest of them was given.</summary>
    [Dump] uint sendTag;

    public override FInt SpeedPerStep(GameState state) => GameLogicFacade.PerStep(AtPace(Data.Speed, state));

    public override void Init(uint startStep, Entity owner, in ActionContext actionContext, ActionStateData data,
        bool isFirstState)
    {
        base.Init(startStep, owner, actionContext, data, isFirstState);
        sendTag = actionContext.SendTag;
        steeringActionId = actionContext.ActionId;
    }

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (state.Tag == StartStep)
        {
            if (mover is HeroState hero) steeringActionId = hero.MoveActionId;
            Enter(state);
        }
        else
        {
            uint end = StartStep + Data.DurationSteps;
            StepsLeft = state.Tag < end ? end - state.Tag : 0;
            if (StepsLeft == 0) return Finish(state);
        }
        (mover as UnitState)?.Ai?.RunAI(state);
        if (hasInput) Walk(mover, state);
        return this;
    }

    /// <summary>The direction is the one that the player saw, however late the command comes.</summary>
    void Walk(EntityState mover, GameState state)
    {
        var direction = (Context.TargetPosition - PositionAtSending(sendTag, state)).Normalized;
        mover.MoveTo(mover.Position.Start + direction * SpeedPerStep(state), direction);
        hasInput = false;
    }

    public override bool CanBeReplacedBy(StateInstance? other)
    {
        if (other is ActionStateInstance steering && steering.ActionId == steeringActionId)
        {
            hasInput = true;
            Context.TargetPosition = steering.Context.TargetPosition;
            sendTag = steering.Context.SendTag;
        }
        return base.CanBeReplacedBy(other);
    }
}

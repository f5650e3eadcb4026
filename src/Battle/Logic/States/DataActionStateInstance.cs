namespace KelGameLogic;

/// <summary>An action's state that moves its owner, with its record under its own class.</summary>
public abstract partial class DataActionStateInstance<T> : ActionStateInstance where T : MoveStateData
{
    public new T Data => (T)base.Data;

    /// <summary>Walkers see each other at the distance that local avoidance sets, not at one of their own.</summary>
    [Dump("AvoidanceDetectionRadius")] static FInt AvoidanceDetectionRadius => FInt.Zero;

    /// <summary>How far the owner comes in a step, and in a second.</summary>
    public virtual FInt SpeedPerStep(GameState state) => FInt.Zero;
    public virtual FInt SpeedPerSecond(GameState state) => FInt.Zero;

    public override StateInstance? Next(GameState state) => GoOn(state);

    /// <summary>Stays for the next step unless the record's longest time is over; then the end set-ups don't begin.</summary>
    protected StateInstance? GoOn(GameState state) => IsExpired(state) ? StateAfterEnd(state) : this;

    protected bool IsExpired(GameState state) =>
        Data.MaxDurationSteps is not 0 and var duration && StartStep + duration < state.Tag;

    public override StateInstance? StateAfterEnd(GameState state) => Follow(Data.NextState, state);

    /// <summary>Ends as intended: the end set-ups begin and the next state follows.</summary>
    protected StateInstance? Finish(GameState state)
    {
        End(state);
        return StateAfterEnd(state);
    }

    /// <summary>A speed at the owner's present pace. Only units have one.</summary>
    protected FInt AtPace(FInt speed, GameState state) =>
        Data.ScalesWithMoveSpeed && state.Find(Owner.Id) is UnitState unit ? speed * unit.Stats.MoveSpeedModifier : speed;

    /// <summary>
    /// The owner's pace as a factor for moves whose length or time is fixed: nothing but a unit gets ahead by it.
    /// </summary>
    protected FInt Pace(GameState state) =>
        !Data.ScalesWithMoveSpeed ? FInt.One : state.Find<UnitState>(Owner.Id)?.Stats.MoveSpeedModifier ?? FInt.Zero;

    /// <summary>Lets a unit pass through what its move allows, now and for two steps more.</summary>
    protected void OverrideCollision(GameState state) =>
        state.Find<UnitState>(Owner.Id)?.CollisionOverride.SetOverride(Data.CollisionFlags, state.Tag, 2);

    /// <summary>
    /// Where the player saw the owner when giving the command; its present place when that step is no longer kept.
    /// </summary>
    protected FVector PositionAtSending(uint sendTag, GameState state)
    {
        var sent = sendTag <= state.Tag ? state.Logic.FindState(sendTag) : null;
        return (sent?.Find(Owner.Id) ?? state.Find(Owner.Id)!).Position.Start;
    }

    /// <summary>Lets a creep walk the way it faces without running into others.</summary>
    protected void RequestAvoidance(GameState state) =>
        state.Find<CreepState>(Owner.Id)?.RequestAvoidance(SpeedPerSecond(state));
}

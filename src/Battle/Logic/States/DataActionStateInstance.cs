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

    public override StateInstance? Next(GameState state) => IsExpired(state) ? StateAfterEnd(state) : this;

    protected bool IsExpired(GameState state) =>
        Data.MaxDurationSteps is not 0 and var duration && StartStep + duration < state.Tag;

    public override StateInstance? StateAfterEnd(GameState state) =>
        Data.NextState?.CreateState(state.Tag + 1, Owner, Context, isFirstState: false) ?? base.StateAfterEnd(state);

    /// <summary>Lets a creep walk the way it faces without running into others.</summary>
    protected void RequestAvoidance(GameState state) =>
        state.Find<CreepState>(Owner.Id)?.RequestAvoidance(SpeedPerSecond(state));
}

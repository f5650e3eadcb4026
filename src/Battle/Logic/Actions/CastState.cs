namespace KelGameLogic;

/// <summary>A timed action: an attack, or the wind-up of a skill.</summary>
public class CastStateData : ActionStateData<CastState>
{
    /// <summary>What follows the cast.</summary>
    [StorageKey("next_state_data")] public virtual ActionStateData? NextState { get; init; }

    /// <summary>Milliseconds; with 0 the cast is over in its first step.</summary>
    [StorageKey("cast_dur"), PassesInShares] public uint Duration { get; init; }

    /// <summary>Without a next state the unit goes on with its basic attack on the same target.</summary>
    [StorageKey("follow_by_auto_attack")] public virtual bool IsFollowedByAutoAttack { get; init; }

    /// <summary>The unit keeps turning to its target, and forgets it when it can't be aimed at any more.</summary>
    [StorageKey("with_target")] public virtual bool TracksTarget { get; init; }

    /// <summary>Degrees per step while following the target; 0 turns at once.</summary>
    [StorageKey("max_turn_per_tag")] public FInt MaxTurn { get; init; }

    /// <summary>Without a target the unit doesn't turn to the aimed point.</summary>
    [StorageKey("ignore_direction")] public bool KeepsFacing { get; init; }

    /// <summary>The cast lasts until this event instead of its duration.</summary>
    [StorageKey("end_listener_data")] public LogEventListenerData? EndListener { get; init; }

    public override IEnumerable<BaseActionData> Children => NextState == null ? base.Children : [.. base.Children, NextState];
}

public partial class CastState : ActionStateInstance
{
    /// <summary>The finished part of the cast, from 0 to 1.</summary>
    public TrackedValue<FInt> Progress;

    /// <summary>Where the target was last seen.</summary>
    [Dump("lastTargetIDPos")] FVector lastTargetPosition;
    bool wasTargetSeen;

    public new CastStateData Data => (CastStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        if (TakeQueuedSkill(this, state) is { } queued)
        {
            End(state);
            return queued;
        }
        var owner = state.Find(Owner.Id)!;
        Context.NoteTargetPoint(state);
        if (Context.TargetId != 0 && Data.TracksTarget) FollowTarget(owner, state);
        if (Context.TargetId == 0 && !Data.KeepsFacing) FaceAimedPoint(owner);
        Enter(state);
        if (Type >= ObjectStateType.MOVING) FaceTargetOfAi(owner, state);
        if (!Advance(owner, state)) return this;
        End(state);
        return StateAfterEnd(state);
    }

    /// <summary>
    /// The skill that was asked for meanwhile, when a state is weak enough to give way to it.
    /// One basic attack doesn't give way to another.
    /// </summary>
    ActionStateInstance? TakeQueuedSkill(ActionStateInstance candidate, GameState state)
    {
        if (candidate.Data.StateType < ObjectStateType.BREAKABLE_CASTING || state.Find(Owner.Id) is not { } owner) return null;
        if (owner.Machine.TakeBufferedAction(state) is not ActionStateInstance queued) return null;
        bool areAttacks = owner is UnitState unit && unit.IsAutoAttack(candidate.ActionId) && unit.IsAutoAttack(queued.ActionId);
        return areAttacks ? null : queued;
    }

    void FollowTarget(EntityState owner, GameState state)
    {
        var place = owner.Position.Start;
        if (state.Find(Context.TargetId) is not { } target || !TargetRules.IsTargetable(target))
        {
            Context.TargetId = 0;
            Context.TargetPosition = wasTargetSeen ? lastTargetPosition : place + owner.Facing.End.Normalized;
            return;
        }
        lastTargetPosition = target.Position.Start;
        wasTargetSeen = true;
        var direction = (lastTargetPosition - place).Normalized;
        if (owner is UnitState && direction != FVector.Zero)
            owner.SetFacing(FVector.RotateTowards(owner.Facing.End.Normalized, direction, Data.MaxTurn));
    }

    /// <summary>Aimed at its own place, the unit casts ahead.</summary>
    void FaceAimedPoint(EntityState owner)
    {
        var place = owner.Position.Start;
        var direction = (Context.TargetPosition - place).Normalized;
        if (direction == FVector.Zero) Context.TargetPosition = place + owner.Facing.End;
        else owner.SetFacing(direction);
    }

    static void FaceTargetOfAi(EntityState owner, GameState state)
    {
        if (owner is not UnitState { Ai: { } ai }) return;
        ai.RunAI(state);
        if (state.Find(ai.TargetID) is { } target && TargetRules.IsTargetable(target))
            owner.SetFacing(target.Position.Start - owner.Position.Start);
    }

    /// <returns>Whether the cast is complete.</returns>
    protected virtual bool Advance(EntityState owner, GameState state)
    {
        if (Data.EndListener is { } listener) return listener.Hear(state).MoveNext();
        Progress.End = Progress.Start + ProgressPerStep(owner);
        return Progress.End >= FInt.One;
    }

    FInt ProgressPerStep(EntityState owner)
    {
        if (Data.Duration == 0) return FInt.One;
        FInt step = GameLogicFacade.StepMilliseconds;
        if (owner is UnitState unit && Context.Action is { ScalesWithAttackSpeed: true }) step *= unit.Stats.ActionSpeedModifier;
        return step / Data.Duration;
    }

    public override StateInstance? StateAfterEnd(GameState state)
    {
        if (Data.NextState is not { } following) return RepeatAutoAttack(state);
        var next = following.CreateState(state.Tag + 1, Owner, Context, isFirstState: false);
        if (state.Find<PlayerState>(Owner.PlayerId) is { SwitchPending: true }) return next;
        return TakeQueuedSkill(next, state) ?? next;
    }

    StateInstance? RepeatAutoAttack(GameState state)
    {
        if (!Data.IsFollowedByAutoAttack || !TargetRules.IsTargetable(state.Find(Context.TargetId))
            || state.Find<UnitState>(Owner.Id) is not { CurrentAutoAttack: { } attack } unit
            || unit.Resource(attack.ActionId)?.IsBlocking(state) == true) return Owner.CreateDefaultState(state);

        var command = state.Logic.Orders.Get(attack.ActionId, Owner, Context.TargetId, FVector.Zero, isQuickCast: false);
        var next = command.CreateFirstState(state, state.Tag + 1);
        if (next == null && LogicLog.IsInstalled)
            LogicLog.Warning($"next action start state is null: ActionID = {attack.ActionId} targetID = {Context.TargetId} "
                + $"targetPos = {Context.TargetPosition} objectID = {Owner.Id}");
        return next;
    }
}

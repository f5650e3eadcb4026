namespace KelGameLogic;

/// <summary>
/// Decides what an object does next. Three sources compete: the successor of the running state, states offered
/// during the step, and states pushed in at once. The rule is <see cref="StateInstance.CanBeReplacedBy"/>.
/// </summary>
public sealed partial class ObjectStateMachine : StateItem
{
    StateSlot<StateInstance> slot;
    BufferedAction buffered;

    /// <summary>What the running state itself returned in this step.</summary>
    [Fresh] StateInstance? successor;

    [Fresh] bool hadTurn;
    [Fresh] bool pushedAfterTurn;

    /// <summary>The state as the step found it; it belongs to the step before and is only read.</summary>
    public StateInstance? Previous => slot.Previous;

    [Dump("State")] public StateInstance? Current => slot.Current;

    /// <summary>What holds in the next step.</summary>
    public StateInstance? Pending => slot.Pending;

    public BufferedAction Buffered => buffered;

    public void Advance(GameState state)
    {
        hadTurn = true;
        RunCurrent(state, forced: false);
    }

    void RunCurrent(GameState state, bool forced)
    {
        if (slot.Current == null) return;
        successor = slot.Current.Next(state);
        Offer(successor, state, forced);
    }

    /// <summary>Makes room for any other state in the next step.</summary>
    public void DropPending() => slot.Pending = null;

    /// <summary>Proposes a state for the next step.</summary>
    public void OfferNext(StateInstance? next, GameState state) => Offer(next, state, forced: false);

    void Offer(StateInstance? next, GameState state, bool forced)
    {
        var pending = slot.Pending;
        if (pending != null)
        {
            if (next == null) return;
            if (next == successor && !forced && state.Status == GameStateUpdateStatus.UPDATING_SNAPSHOT)
            {
                // Of two stuns the longer one holds, whether the shorter came before the unit's turn or after it.
                if (next.CanBeReplacedBy(pending) && !next.Supersedes(pending)) InterruptFor(pending, state);
                else slot.Pending = next;
                return;
            }
            if (!pending.CanBeReplacedBy(next)) return;
        }
        InterruptFor(next, state);
        GroundTarget.Convert(next, state);
        if (pending != null && pending != next && pending.Supersedes(next!)) return;
        if (next != slot.Current) NoteCutState(next, state);
        slot.Pending = next;
    }

    /// <summary>
    /// Makes a state the running one at once, when the running one gives way. A refused cast is kept for later.
    /// </summary>
    public void PushState(StateInstance next, GameState state)
    {
        if (slot.Current is { } current)
        {
            if (!current.CanBeReplacedBy(next))
            {
                if (next is ActionStateInstance refused && refused.Data.StateType <= ObjectStateType.UNBREAKABLE_CASTING)
                    buffered.Set(refused, state);
                return;
            }
            if (current is not ActionStateInstance action || next is not IEffectState effect
                || !SameCause(action.Context, effect.Context))
                current.Interrupt(state);
            NoteCutState(next, state);
        }
        GroundTarget.Convert(next, state);
        // Whoever was killed in this step dies, wherever he is pushed.
        if (slot.Pending is not { Type: ObjectStateType.DIE } death || death.CanBeReplacedBy(next)) slot.Pending = null;
        slot.Current = next;
        pushedAfterTurn = hadTurn;
    }

    /// <summary>
    /// Pushes a state and lets it run in the same step: in the object's turn, or at once when that is over. A state that
    /// doesn't give way runs again and can answer to what happened.
    /// </summary>
    public void ForceState(StateInstance next, GameState state)
    {
        PushState(next, state);
        if (hadTurn) RunCurrent(state, forced: true);
    }

    /// <summary>
    /// Without a state for the next step an object would stand still for ever. It begins the one that was pushed onto it
    /// after its turn, else its default state.
    /// </summary>
    public void EnsurePending(Entity owner, GameState state)
    {
        if (slot.Pending != null) return;
        if (pushedAfterTurn && slot.Current is { } late)
        {
            late.StartStep = state.Tag + 1;
            slot.Pending = late;
        }
        else slot.Pending = owner.CreateDefaultState(state);
    }

    /// <summary>Whoever is stunned in his fear, or pushed, goes on afterwards with what had held him.</summary>
    void NoteCutState(StateInstance? next, GameState state)
    {
        if (next is IEffectState holding && slot.Current is IEffectState held && held.HasTimeLeft(state) && holding.Resumes(held))
            holding.Record(held);
    }

    /// <summary>Tells the running action that the candidate cuts it, unless both come from the same command.</summary>
    void InterruptFor(StateInstance? candidate, GameState state)
    {
        if (slot.Current is not ActionStateInstance current) return;
        bool cut = candidate switch
        {
            ActionStateInstance action => current.IsSameState(successor) && !SameCause(current.Context, action.Context),
            IEffectState effect => !SameCause(current.Context, effect.Context),
            _ => false,
        };
        if (cut) current.Interrupt(state);
    }

    static bool SameCause(in ActionContext a, in ActionContext b) =>
        a.SourceId == b.SourceId && a.SendTag == b.SendTag;

    /// <summary>Whoever comes back or gets up again doesn't go on with what was asked of him before.</summary>
    public void ForgetBufferedAction() => buffered.Reset();

    /// <summary>
    /// The first state of the cast that was refused earlier, if it can still begin. It is forgotten either way.
    /// </summary>
    public StateInstance? TakeBufferedAction(GameState state)
    {
        var action = buffered;
        buffered.Reset();
        if (action.ActionId == 0 || state.Find(action.OwnerId) is not HeroState hero) return null;

        bool atTarget = action.TargetId != 0 && TargetRules.IsTargetable(state.Find(action.TargetId));
        if (action.TargetId != 0 && !atTarget)
        {
            // Whom it was aimed at is gone: the hero casts ahead.
            action.TargetPosition = hero.Position.End + hero.Facing.End;
            action.TargetId = 0;
        }
        // He has moved since, maybe past the point that showed him the way.
        else if (action.Way != FVector.Zero)
            action.TargetPosition = state.Mission.Map.ClampToMap(hero.Position.Start, hero.Position.Start + action.Way, FInt.Zero);

        var command = new PlayerActionData(state.Logic.Data, action.ActionId, hero.Id, hero.PlayerId,
            action.TargetId, action.TargetPosition, exeTag: state.Tag + 1, sendTag: state.Tag, action.IsQuickCast);
        if (!command.IsValid(state) || (atTarget && action.ActionId == hero.MoveActionId)) return null;
        return command.CreateFirstState(state, state.Tag + 1);
    }
}

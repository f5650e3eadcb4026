namespace KelGameLogic;

public sealed partial class PlayerActionData
{
    bool isRefusalTold;

    /// <summary>Whether the command may be executed in this world.</summary>
    public bool IsValid(GameState state)
    {
        if (Action == null) return Refuse(state, static (_, _) => "is unknown.");
        if (state.Find(OwnerId) is not { } owner) return false;
        if (!state.Mission.IsLevelRunning || !owner.CanUseAction(ActionId)) return false;
        if (owner is UnitState unit && !IsReady(unit, state)) return false;
        if (IsAlreadyRunning(owner)) return Refuse(state, static (_, _) => "is already running.");
        if (TargetId != 0 ? !IsTargetAlive(owner, state) : !IsInsideMap(owner, state)) return false;
        var context = new ActionContext(state, this, isTrial: true);
        return Action.SelectStartState(state, context)?.IsValid(state, context) ?? true;
    }

    /// <summary>
    /// Tells the log why, but once: foes repeat their orders in each step, and steps are computed again when a command comes late.
    /// </summary>
    /// <returns>False.</returns>
    internal bool Refuse(GameState state, Func<PlayerActionData, GameState, string> reason)
    {
        if (!isRefusalTold && LogicLog.IsInstalled)
        {
            isRefusalTold = true;
            LogicLog.Info($"action {ActionId} owner {OwnerId} {reason(this, state)}");
        }
        return false;
    }

    bool IsReady(UnitState unit, GameState state)
    {
        if (unit.IsDead || unit.IsUnselected) return false;
        if (unit.Resource(ActionId)?.IsLastCharge(state) == true) return false;
        return !unit.IsActionOnCooldown(ActionId, state) || Refuse(state, static (_, _) => "is out of resource.");
    }

    bool IsAlreadyRunning(EntityState owner) =>
        owner.Machine.Previous is ActionStateInstance { Context.Command: var running }
        && running.OwnerId == OwnerId && running.ActionId == ActionId
        && running.TargetId == TargetId && running.TargetPosition == TargetPosition;

    bool IsTargetAlive(EntityState owner, GameState state)
    {
        bool isAlive = state.Find(TargetId) switch
        {
            // Most creeps leave the battle as they fall.
            null => false,
            UnitState target => !target.IsDead && (!target.IsUnselected || owner is PlayerState),
            _ => true,
        };
        return isAlive || Refuse(state, static (command, _) => $"target {command.TargetId} is dead or not selected.");
    }

    bool IsInsideMap(EntityState owner, GameState state)
    {
        if (state.Mission.Map.IsInsideMap(TargetPosition, FInt.Zero)) return true;
        if (owner is HeroState hero && ActionId == hero.MoveActionId && IsCalculable(TargetPosition)) return true;
        return Refuse(state, static (command, state) =>
            $"target pos {command.TargetPosition} is outside map {state.Mission.Map.Size}.");
    }

    /// <summary>Whether distances to a point can be calculated. Anybody may send any numbers.</summary>
    static bool IsCalculable(FVector point)
    {
        const int farthest = 100_000;
        return -farthest <= point.x && point.x <= farthest && -farthest <= point.y && point.y <= farthest;
    }

    /// <summary>Starts the action's set-ups and pushes its first state onto the owner.</summary>
    /// <returns>Whether anything was started.</returns>
    public bool Execute(GameState state)
    {
        var owner = state.Find(OwnerId)!;
        bool started = StartSkillSetups(state);
        if (FirstState(state, state.Tag, owner.Entity) is not { } first) return started;
        owner.PushState(first, state);
        return true;
    }

    public bool StartSkillSetups(GameState state) => StartSkillSetups(state, state.Tag);

    bool StartSkillSetups(GameState state, uint tag)
    {
        if (Action is not { Setups.Length: > 0 }) return false;
        var context = ContextAt(state, tag);
        foreach (var setup in Action.Setups) setup.Start(state, context);
        return true;
    }

    /// <summary>The state with which the owner begins this action at that step; its default state when there is none.</summary>
    public StateInstance? CreateFirstState(GameState state, uint tag)
    {
        if (state.Find(OwnerId) is not { } owner) return null;
        StartSkillSetups(state, tag);
        return FirstState(state, tag, owner.Entity) ?? owner.Entity.CreateDefaultState(state);
    }

    ActionStateInstance? FirstState(GameState state, uint tag, Entity owner)
    {
        var context = ContextAt(state, tag);
        return Action?.SelectStartState(state, context)?.CreateState(tag, owner, context, isFirstState: true);
    }

    /// <summary>A standing order counts as given for the step in which it begins.</summary>
    ActionContext ContextAt(GameState state, uint tag)
    {
        var context = new ActionContext(state, this);
        if (IsStandingOrder) context.SendTag = context.ExeTag = tag;
        return context;
    }
}

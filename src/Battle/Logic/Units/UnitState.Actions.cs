namespace KelGameLogic;

public abstract partial class UnitState
{
    readonly StepList<SharedActionResource> sharedResources = new();

    /// <summary>
    /// Actions that work by themselves, with their levels: those of a hero's gear and the passive one of the model.
    /// </summary>
    public StepList<ActionInfoData> LearnedActions { get; } = new();

    /// <summary>The cooldowns and charges of the unit's own actions, by action id.</summary>
    public StepMap<uint, ActionResource> Resources { get; } = new();

    public AutoAttackHandler? AutoAttack { get; private set; }

    /// <summary>The attack that comes next, and the one for when there is nobody to attack.</summary>
    public ActionData? CurrentAutoAttack =>
        AutoAttack == null ? null : Entity.Logic.Data.GetData<ActionData>(AutoAttack.CurrentActionId);
    public ActionData? EmptyAutoAttack =>
        AutoAttack == null ? null : Entity.Logic.Data.GetData<ActionData>(AutoAttack.EmptyActionId);

    public bool IsAutoAttack(uint actionId) => AutoAttack?.IsAutoAttack(actionId) == true;
    public bool IsEmptyAutoAttack(uint actionId) => AutoAttack?.IsEmptyAutoAttack(actionId) == true;

    public ActionResource? Resource(uint actionId) => Resources.TryGet(actionId, out var resource) ? resource : null;

    public SharedActionResource? SharedResource(SharedActionResourceData data)
    {
        foreach (var resource in sharedResources)
            if (resource.Data.GetType() == data.GetType()) return resource;
        return null;
    }

    /// <summary>Silence takes only the skills from a unit. It still attacks, moves, comes, goes and dies.</summary>
    public virtual bool CanUseInSilence(uint actionId) => IsAutoAttack(actionId) || actionId == Model.MoveActionId;

    public bool IsActionStarted(uint actionId, GameState state) => Resource(actionId)?.IsLastCharge(state) == true;

    public bool IsActionOnCooldown(uint actionId, GameState state)
    {
        if (Resource(actionId)?.IsBlocking(state) == true) return true;
        if (sharedResources.Count == 0 || state.Logic.Data.GetData<ActionData>(actionId) is not { } action) return false;
        foreach (var data in action.SharedResources)
            if (SharedResource(data)?.IsBlocking(state, data) == true) return true;
        return false;
    }

    void CreateResources(GameState state)
    {
        AutoAttack = Model.AutoAttackHandle?.CreateHandler(state, Entity);
        foreach (var action in Entity.Actions)
        {
            foreach (var data in action.SharedResources)
            {
                if (SharedResource(data) is { } shared) shared.Register(action);
                else sharedResources.Add(data.CreateResource(state, action, Entity));
            }
            if (action.Resource is { } own)
                Resources.Set(action.ActionId,
                    own.CreateResource(state, action.ActionId, GetActionLevelIndex(action.ActionId), Entity));
        }
    }

    /// <summary>Gives the unit other basic attacks.</summary>
    public void SetAutoAttack(GameState state, AutoAttackHandleData? data)
    {
        AutoAttack = data?.CreateHandler(state, Entity);
        AutoAttack?.Next(state);
    }

    /// <summary>Gives an action a fresh resource in the place of the one it has; none when its record names none.</summary>
    public ActionResource? RenewResource(GameState state, uint actionId, int levelIndex)
    {
        Resources.Remove(actionId);
        var resource = state.Logic.Data.GetData<ActionData>(actionId)?.Resource?.CreateResource(state, actionId, levelIndex,
            Entity);
        if (resource != null) Resources.Set(actionId, resource);
        return resource;
    }

    void AdvanceResources(GameState state)
    {
        AutoAttack?.Next(state);
        foreach (var resource in Resources.Values) resource.Next(state);
        foreach (var resource in sharedResources) resource.Next(state);
    }

    /// <summary>The command that an action gives itself, aimed at its own unit.</summary>
    protected PlayerActionData OwnCommand(uint actionId, FVector position, uint tag) =>
        new(Entity.Logic.Data, actionId, Id, PlayerId, Id, position, tag);
}

namespace KelGameLogic;

/// <summary>Whether a unit's action may be used now: its cooldown, charges or ultimate charge.</summary>
public abstract partial class ActionResource : StateItem
{
    [Dump("StartTag")] public uint CooldownStartStep { get; set; }
    [Dump("ActionID")] public uint ActionId { get; private set; }
    [Dump("isActionStarted")] public bool IsActionStarted { get; protected set; }

    public void Init(uint actionId) => ActionId = actionId;

    public abstract void Next(GameState state);

    public abstract void Refill();

    /// <summary>An action that is still running counts as spent.</summary>
    public virtual bool IsLastCharge(GameState state) => IsActionStarted;

    public virtual bool IsBlocking(GameState state) => false;
}

/// <summary>The record of an action's resource.</summary>
[Shared]
public abstract class ActionResourceData
{
    public abstract ActionResource CreateResource(GameState state, uint actionId, int levelIndex, UnitEntity owner);
}

/// <summary>The record of a resource that several actions of a unit share.</summary>
[Shared]
public abstract class SharedActionResourceData
{
    public abstract SharedActionResource CreateResource(GameState state, ActionData action, UnitEntity owner);
}

/// <summary>A resource that several actions of a unit share. A unit has one for each class of record.</summary>
public abstract partial class SharedActionResource : StateItem
{
    readonly StepList<ActionData> actions = new();

    public SharedActionResourceData Data { get; private set; } = null!;

    public void Init(SharedActionResourceData data, ActionData action)
    {
        Data = data;
        Register(action);
    }

    public void Register(ActionData action)
    {
        if (!actions.Contains(action)) actions.Add(action);
    }

    public bool SharesAction(ActionData action) => actions.Contains(action);

    public virtual void Next(GameState state) { }

    /// <summary>Whether an action with this record may not start now.</summary>
    public virtual bool IsBlocking(GameState state, SharedActionResourceData data) => false;
}

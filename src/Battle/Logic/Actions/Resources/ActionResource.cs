namespace KelGameLogic;

/// <summary>Whether a unit may use one of its actions now: its cooldown, charges or ultimate charge.</summary>
public abstract partial class ActionResource : StateItem
{
    /// <summary>0 while no cooldown was ever started.</summary>
    [Dump("StartTag")] public uint CooldownStartStep { get; set; }
    [Dump("ActionID")] public uint ActionId { get; private set; }

    /// <summary>The owner is in the middle of the action.</summary>
    [Dump("isActionStarted")] public bool IsActionStarted { get; protected set; }

    [Dump("Owner")] public UnitEntity Owner { get; private set; } = null!;
    [Dump("LevelIndex")] public int LevelIndex { get; private set; }
    [Dump("Data")] public ActionResourceData Data { get; private set; } = null!;

    public virtual void Init(uint actionId, int levelIndex, ActionResourceData data, UnitEntity owner)
    {
        ActionId = actionId;
        LevelIndex = levelIndex;
        Data = data;
        Owner = owner;
    }

    public virtual void Next(GameState state)
    {
        bool wasCut = false;
        foreach (ref readonly var e in state.Events(LogicEventType.OnActionStart | LogicEventType.OnActionInterrupted))
        {
            if (e.Context.ActionId != ActionId || !IsOwn(e)) continue;
            if (e.Type == LogicEventType.OnActionStart) IsActionStarted = true;
            else wasCut = true;
        }
        if (wasCut || (IsActionStarted && CooldownStartStep < state.Tag && !IsBusy(state))) IsActionStarted = false;
    }

    bool IsBusy(GameState state) =>
        state.Find(Owner.Id)?.Machine.Previous is ActionStateInstance running && running.ActionId == ActionId;

    /// <summary>Other units may have the same action.</summary>
    protected bool IsOwn(in LogicEvent e) => e.Context.IsFrom(Owner.Id);

    /// <summary>Makes the action ready at once.</summary>
    public abstract void Refill();

    /// <summary>An action that is still running counts as spent.</summary>
    public virtual bool IsLastCharge(GameState state) => IsActionStarted;

    public virtual bool IsBlocking(GameState state) => false;

    /// <summary>What is kept while the unit does without the action.</summary>
    public virtual ActionResourceSnapshot TakeSnapshot() => new(ActionId, CooldownStartStep);

    public virtual void RestoreSnapshot(in ActionResourceSnapshot snapshot) => CooldownStartStep = snapshot.StartStep;
}

public readonly partial record struct ActionResourceSnapshot(
    [property: Dump("ActionID")] uint ActionId,
    [property: Dump("StartTag")] uint StartStep,
    [property: Dump("StackCount")] uint StackCount = 0,
    [property: Dump("UltimateResourceValue")] FInt UltimateCharge = default);

/// <summary>The record of an action's resource.</summary>
[Shared]
public abstract class ActionResourceData
{
    public abstract ActionResource CreateResource(GameState state, uint actionId, int levelIndex, UnitEntity owner);

    protected TResource Create<TResource>(GameState state, uint actionId, int levelIndex, UnitEntity owner)
        where TResource : ActionResource, new()
    {
        var resource = state.Pool.Take<TResource>();
        resource.Init(actionId, levelIndex, this, owner);
        return resource;
    }
}

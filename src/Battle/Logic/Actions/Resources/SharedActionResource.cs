namespace KelGameLogic;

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
    public UnitEntity Owner { get; private set; } = null!;

    public void Init(ActionData action, SharedActionResourceData data, UnitEntity owner)
    {
        Data = data;
        Owner = owner;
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

/// <summary>Ties the actions of a combo together. It never holds one back.</summary>
public sealed class ComboResourceData : SharedActionResourceData
{
    public override SharedActionResource CreateResource(GameState state, ActionData action, UnitEntity owner)
    {
        var resource = state.Pool.Take<ComboResource>();
        resource.Init(action, this, owner);
        return resource;
    }
}

public sealed partial class ComboResource : SharedActionResource;

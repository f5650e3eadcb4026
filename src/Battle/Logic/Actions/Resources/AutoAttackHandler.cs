namespace KelGameLogic;

/// <summary>A unit's basic attacks. The handler made from it knows which one comes next.</summary>
[Shared]
public abstract class AutoAttackHandleData
{
    [StorageKey("auto_attack_range")] public FInt Range { get; init; }

    public abstract uint[] AttackActionIds { get; init; }

    /// <summary>For when there is nobody to attack. The first one is used.</summary>
    public abstract uint[] EmptyAttackActionIds { get; init; }

    public abstract AutoAttackHandler CreateHandler(GameState state, UnitEntity owner);

    /// <summary>Whether the action is one of the basic attacks.</summary>
    public bool Contains(uint actionId) => Array.IndexOf(AttackActionIds, actionId) >= 0;
}

/// <summary>The record of handlers of one class.</summary>
public abstract class AutoAttackHandleData<THandler> : AutoAttackHandleData where THandler : AutoAttackHandler, new()
{
    public override AutoAttackHandler CreateHandler(GameState state, UnitEntity owner)
    {
        var handler = state.Pool.Take<THandler>();
        handler.Init(this, owner);
        return handler;
    }
}

public abstract partial class AutoAttackHandler : StateItem
{
    [Dump("Owner")] public UnitEntity Owner { get; private set; } = null!;
    [Dump("currentIndex")] protected int CurrentIndex { get; set; }

    public AutoAttackHandleData Data { get; private set; } = null!;

    public virtual void Init(AutoAttackHandleData data, UnitEntity owner)
    {
        Data = data;
        Owner = owner;
    }

    public uint CurrentActionId => Data.AttackActionIds.Length == 0 ? 0 : Data.AttackActionIds[CurrentIndex];

    /// <summary>The attack without a target; 0 for none.</summary>
    public uint EmptyActionId => Data.EmptyAttackActionIds is [var first, ..] ? first : 0;

    public bool IsAutoAttack(uint actionId) => Data.Contains(actionId);

    public bool IsEmptyAutoAttack(uint actionId) => Array.IndexOf(Data.EmptyAttackActionIds, actionId) >= 0;

    public virtual void Next(GameState state)
    {
        foreach (ref readonly var e in state.Events(LogicEventType.OnActionStart))
            if (e.Context.ActionId == CurrentActionId && e.Context.IsFrom(Owner.Id))
            {
                Attacked(state);
                return;
            }
    }

    /// <summary>The current attack was begun in the step before.</summary>
    protected abstract void Attacked(GameState state);
}

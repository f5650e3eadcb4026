namespace KelGameLogic;

/// <summary>Which of a unit's actions are its basic attacks, and which one comes next.</summary>
public abstract partial class AutoAttackHandler : StateItem
{
    [Dump("Owner")] public UnitEntity Owner { get; private set; } = null!;

    public void Init(UnitEntity owner) => Owner = owner;

    public abstract void Next(GameState state);

    public abstract uint CurrentActionId { get; }

    /// <summary>The attack without a target.</summary>
    public abstract uint EmptyActionId { get; }

    public abstract bool IsAutoAttack(uint actionId);

    public abstract bool IsEmptyAutoAttack(uint actionId);
}

[Shared]
public abstract class AutoAttackHandleData
{
    [StorageKey("auto_attack_range")] public FInt Range { get; init; }

    /// <summary>The basic attacks, and those for when there is nobody to attack.</summary>
    public abstract uint[] AttackActionIds { get; }
    public abstract uint[] EmptyAttackActionIds { get; }

    public abstract AutoAttackHandler CreateHandler(GameState state, UnitEntity owner);

    /// <summary>Whether the action is one of the basic attacks.</summary>
    public bool Contains(uint actionId) => Array.IndexOf(AttackActionIds, actionId) >= 0;
}

namespace KelGameLogic;

/// <summary>A fighter at one step: everything it carries from step to step.</summary>
public abstract partial class UnitState : EntityState, IAttackDataSource
{
    public new UnitEntity Entity => (UnitEntity)base.Entity;
    public ModelMstData Model => Entity.Model;

    [Dump("attributes")] public UnitStats Stats { get; private set; } = new();
    [Dump("HPSnapshot")] public HPSnapshot Hp { get; private set; } = new();

    public StepMap<uint, ActionResource> Resources { get; } = new();
    public AutoAttackHandler? AutoAttack { get; private set; }
    public AIInstance? Ai { get; set; }

    /// <summary>The object that this unit is taunted by; 0 when it isn't.</summary>
    public uint TaunterId { get; set; }

    /// <summary>One roll for each unit and step, 0 to 98. Chances are compared with it.</summary>
    public int HitRoll { get; private set; }

    public bool IsDead => RunningType == ObjectStateType.DIE;
    public bool IsUnselected => RunningType == ObjectStateType.UNSELECTED;

    public ActionResource? Resource(uint actionId) => Resources.TryGet(actionId, out var resource) ? resource : null;

    public bool IsActionOnCooldown(uint actionId, GameState state) => Resource(actionId)?.IsBlocking(state) == true;

    public abstract AttackData GetAttackData(GameState state);

    public override void UpdateStatus(GameState state)
    {
        base.UpdateStatus(state);
        if (!IsDead) Machine.EnsurePending(Entity, state);
    }
}

namespace KelGameLogic;

/// <summary>A fighter at one step: everything it carries from step to step.</summary>
public abstract partial class UnitState : EntityState, IAttackDataSource
{
    public new UnitEntity Entity => (UnitEntity)base.Entity;
    public ModelMstData Model => Entity.Model;

    public UnitStats Stats { get; private set; } = new();
    public HPSnapshot Hp { get; private set; } = new();
    public ShieldStat Shield { get; private set; } = new();

    /// <summary>Effects that jump over to units nearby.</summary>
    public EffectList Spreading { get; private set; } = new();

    /// <summary>Effects that change the damage from single attackers.</summary>
    public EffectList TargetModifiers { get; private set; } = new();

    public CollisionOverrideList CollisionOverride { get; private set; } = new();
    public AIInstance? Ai { get; set; }

    /// <summary>One roll for each unit and step, 0 to 98. Chances are compared with it.</summary>
    public int HitRoll { get; private set; }

    public override FInt HitRadius => Model.HitRadius;
    public override FInt CollisionRadius => Model.CollisionRadius;

    public bool IsDead => RunningType == ObjectStateType.DIE;
    public bool IsDisabled => RunningType == ObjectStateType.DISABLED;
    public bool IsStunned => Running is StunState;
    public bool IsUnselected => RunningType == ObjectStateType.UNSELECTED;
    public bool IsMoveSpeedModified => Stats.MoveSpeedModifier != FInt.One;

    /// <summary>Learned actions and levels must be known by now: the resources are made for them.</summary>
    protected void CreateParts(UnitEntity unit, GameState state)
    {
        Stats.Init(unit);
        Hp.CurrentHP = Stats.MaxHP;
        CreateResources(state);
        Ai = AIInstance.Create(state, unit);
    }

    public AttackData GetAttackData(GameState state) => new()
    {
        PhysicAttack = Stats.PhysicAtk,
        MagicAttack = Stats.MagicAtk,
        AttackType = Entity.ModelType,
        CriticalChance = Stats.CriticalChance,
        CriticalDamage = Stats.CriticalDamage,
    };

    public override void Advance(GameState state)
    {
        base.Advance(state);
        HitRoll = state.Logic.Random.Next(0, 99);
    }

    /// <summary>
    /// Every list has one turn in a step, in this order. What is added to a list after its turn advances at once.
    /// </summary>
    public override void UpdateStatus(GameState state)
    {
        Ai?.UpdateStep(state);
        AdvanceResources(state);
        Stats.Advance(state);
        Spreading.Advance(state);
        Hp.Advance(state);
        Shield.Advance(state);
        TargetModifiers.Advance(state);
        statuses.Advance(state);
        CollisionOverride.Advance(state);
        if (!IsDead && !Ended) Machine.EnsurePending(Entity, state);
    }

    partial void OnDumped(DumpWriter writer)
    {
        writer.Write("HPSnapshot", new HeldItem(Hp));
        writer.Write("attributes", Stats);
        writer.Write("SpreadingSnapshot", new HeldItem(Spreading));
        writer.Write("ShieldSnapshot", new HeldItem(Shield));
        writer.Write("TargetDamageModSnapshot", new HeldItem(TargetModifiers));
        writer.Write("CollisionDisableFlagSnapshot", new HeldItem(CollisionOverride));
        if (AutoAttack != null) writer.Write("autoAttackHandle", new HeldItem(AutoAttack));
    }
}

namespace KelGameLogic;

/// <summary>The sixteen numbers of a fighter that effects can change.</summary>
public sealed partial class UnitStats : StateItem
{
    [Dump] public FIntStat PhysicAtk { get; private set; } = new();
    [Dump] public FIntStat MagicAtk { get; private set; } = new();
    [Dump] public FIntStat PhysicDef { get; private set; } = new();
    [Dump] public FIntStat MagicDef { get; private set; } = new();

    /// <summary>Percent.</summary>
    [Dump] public UIntStat CriticalChance { get; private set; } = new();

    /// <summary>Percent of the normal damage.</summary>
    [Dump] public UIntStat CriticalDamage { get; private set; } = new();

    [Dump] public UIntStat MaxHP { get; private set; } = new();
    [Dump] public FIntStat ActionSpeedModifier { get; private set; } = new();
    [Dump] public FIntStat MoveSpeedModifier { get; private set; } = new();
    [Dump("PhysicalDamageReductionModifer")] public FIntStat PhysicalDamageReduction { get; private set; } = new();
    [Dump("MagicalDamageReductionModifer")] public FIntStat MagicalDamageReduction { get; private set; } = new();
    [Dump] public FIntCapStat DamageCap { get; private set; } = new();
    [Dump] public FIntStat HitChance { get; private set; } = new();
    [Dump] public FIntStat DodgeChance { get; private set; } = new();
    [Dump] public FIntStat ConsecutiveStack { get; private set; } = new();
    [Dump] public FIntStat DamageReflection { get; private set; } = new();

    public void Init(UnitEntity unit)
    {
        var model = unit.Model;
        var growth = unit.Growth;
        PhysicAtk.Init(model.GetPhysicalAttack(growth));
        MagicAtk.Init(model.GetMagicAttack(growth));
        PhysicDef.Init(model.GetPhysicalDefense(growth));
        MagicDef.Init(model.GetMagicDefense(growth));
        CriticalChance.Init(model.CriticalChance, nonZero: false, floorValue: true);
        CriticalDamage.Init(model.CriticalDamage, nonZero: false, floorValue: true);
        MaxHP.Init(model.GetMaxHp(growth), nonZero: true, floorValue: true);
        ActionSpeedModifier.Init(FInt.One);
        MoveSpeedModifier.Init(FInt.One);
        PhysicalDamageReduction.Init(FInt.One);
        MagicalDamageReduction.Init(FInt.One);
        DamageCap.Init(unit.Logic.GameData.MaxDamage);
        HitChance.Init(FInt.One);
    }

    public void Advance(GameState state)
    {
        PhysicAtk.Advance(state);
        MagicAtk.Advance(state);
        PhysicDef.Advance(state);
        MagicDef.Advance(state);
        CriticalChance.Advance(state);
        CriticalDamage.Advance(state);
        MaxHP.Advance(state);
        ActionSpeedModifier.Advance(state);
        MoveSpeedModifier.Advance(state);
        PhysicalDamageReduction.Advance(state);
        MagicalDamageReduction.Advance(state);
        DamageCap.Advance(state);
        HitChance.Advance(state);
        DodgeChance.Advance(state);
        ConsecutiveStack.Advance(state);
        DamageReflection.Advance(state);
    }

    public void Clear(bool buffs, bool debuffs)
    {
        PhysicAtk.Clear(buffs, debuffs);
        MagicAtk.Clear(buffs, debuffs);
        PhysicDef.Clear(buffs, debuffs);
        MagicDef.Clear(buffs, debuffs);
        CriticalChance.Clear(buffs, debuffs);
        CriticalDamage.Clear(buffs, debuffs);
        MaxHP.Clear(buffs, debuffs);
        ActionSpeedModifier.Clear(buffs, debuffs);
        MoveSpeedModifier.Clear(buffs, debuffs);
        PhysicalDamageReduction.Clear(buffs, debuffs);
        MagicalDamageReduction.Clear(buffs, debuffs);
        DamageCap.Clear(buffs, debuffs);
        HitChance.Clear(buffs, debuffs);
        DodgeChance.Clear(buffs, debuffs);
        ConsecutiveStack.Clear(buffs, debuffs);
        DamageReflection.Clear(buffs, debuffs);
    }
}

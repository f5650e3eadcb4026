namespace KelGameLogic.Tests;

/// <summary>Changes a stat, or is a status, for the rest of the battle.</summary>
sealed class TestModifierData : SkillEffectData<TestModifier>
{
    public static void Add(UnitState unit, UnitStat stat, FInt modifier, FInt bonus = default)
    {
        var effect = Create(unit);
        effect.Set(modifier, bonus);
        unit.Stats.Add(unit.Entity.Logic.Current, stat, effect);
    }

    public static void Add(UnitState unit, StatusKind status) =>
        unit.AddStatus(unit.Entity.Logic.Current, status, Create(unit), unit.Id);

    static TestModifier Create(UnitState unit)
    {
        var context = new ActionContext { Command = PlayerActionData.Empty, TargetId = unit.Id };
        return (TestModifier)new TestModifierData().CreateInstance(unit.Entity.Logic.Current, context)!;
    }
}

sealed partial class TestModifier : ValueEffectInstance
{
    public void Set(FInt modifier, FInt bonus) => (Modifier, BonusValue) = (modifier, bonus);

    public override void Next(GameState state) { }
}

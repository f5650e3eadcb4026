namespace KelGameLogic.Tests;

public class StackedStatTests
{
    const long Factor = 90 * 4096 / 100;

    readonly EffectBattle battle = new();

    UnitStats Stats => battle.Creep.Stats;

    static AttributeStackableSkillEffectData Slow(StackMode mode, int count = 1, uint cap = 3, uint milliseconds = 1000) => new()
    {
        Attribute = ModifiedAttribute.ATTACK_SPEED,
        Status = StatusKind.CHILL,
        Percentage = 90,
        Bonus = 50,
        Mode = mode,
        StackCount = count,
        MaxStack = cap,
        Milliseconds = milliseconds,
    };

    [Theory]
    [InlineData(StackMode.AddUpToCap, 1, new[] { 1, 2, 3, 3 })]
    [InlineData(StackMode.Add, 1, new[] { 1, 2, 3, 4 })]
    [InlineData(StackMode.Add, 2, new[] { 2, 4, 6 })]
    [InlineData(StackMode.Set, 5, new[] { 5, 5 })]
    [InlineData(StackMode.SetUpToCap, 2, new[] { 2, 2 })]
    [InlineData(StackMode.AddUpToCap, 4, new[] { 0 })]
    public void ApplicationsStack(StackMode mode, int count, int[] stacks)
    {
        foreach (int expected in stacks)
        {
            battle.Apply(Slow(mode, count));
            battle.Step();
            Assert.Equal(expected, battle.Creep.GetStackCount(StatusKind.CHILL));
        }
    }

    [Fact]
    public void TheFactorIsRaisedToThePowerOfTheStacks()
    {
        battle.Apply(Slow(StackMode.Add));
        battle.Step();
        Assert.Equal(Factor, Stats.ActionSpeedModifier.RawValue);
        battle.Apply(Slow(StackMode.Add));
        battle.Step();
        Assert.Equal(Factor * Factor / 4096 + 4096, Stats.ActionSpeedModifier.RawValue);
    }

    [Fact]
    public void AnotherCapHoldsForStacksThatKeepTheirs()
    {
        var slow = new AttributeStackableSkillEffectData
        {
            Attribute = ModifiedAttribute.ATTACK_SPEED,
            Percentage = 90,
            MaxStack = 3,
            Milliseconds = 5000,
            KeepsCap = true,
        };
        battle.Apply(slow);
        battle.Apply(new ModifyStackableCapEffectData { MaxStack = 1, Duration = 200 });
        battle.Step();
        battle.Apply(slow);
        battle.Step();
        Assert.Equal((1, Factor), (battle.Creep.GetStackCount(StatusKind.TAUNTED), Stats.ActionSpeedModifier.RawValue));
        battle.Step(3);
        battle.Apply(slow);
        battle.Step(2);
        Assert.Equal((2, Factor * Factor / 4096),
            (battle.Creep.GetStackCount(StatusKind.TAUNTED), Stats.ActionSpeedModifier.RawValue));
    }

    [Fact]
    public void EveryApplicationStartsTheTimeAnew()
    {
        battle.Apply(Slow(StackMode.Add, milliseconds: 250));
        battle.Step(3);
        battle.Apply(Slow(StackMode.Add, milliseconds: 250));
        battle.Step(3);
        Assert.True(battle.Creep.HasStatus(StatusKind.CHILL));
        battle.Step(2);
        Assert.False(battle.Creep.HasStatus(StatusKind.CHILL));
        Assert.Equal(FInt.One, Stats.ActionSpeedModifier);
    }

    [Fact]
    public void NegativeStacksTakeAwayButNeverBelowNone()
    {
        battle.Apply(Slow(StackMode.Add));
        battle.Apply(Slow(StackMode.Add, count: -5));
        battle.Step(2);
        Assert.False(battle.Creep.HasStatus(StatusKind.CHILL));
    }

    [Fact]
    public void AnImmuneUnitTakesNoStacks()
    {
        battle.AddStatus(battle.Creep, StatusKind.CHILL_IMMUNE);
        battle.Apply(Slow(StackMode.Add));
        battle.Step();
        Assert.Equal((false, FInt.One), (battle.Creep.HasStatus(StatusKind.CHILL), Stats.ActionSpeedModifier));
    }
}

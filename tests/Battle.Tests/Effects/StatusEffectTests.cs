namespace KelGameLogic.Tests;

public class StatusEffectTests
{
    readonly EffectBattle battle = new();

    static BoolStatusEffectData Status(StatusKind kind, uint milliseconds = 500, SkillEffectData? followUp = null) =>
        new() { Kind = kind, AddsStatus = true, Duration = milliseconds, FollowUp = followUp };

    static StackableStatusEffectData Stacks(StackMode mode = StackMode.AddUpToCap, int count = 1, uint cap = 5) =>
        new() { Kind = StatusKind.CHILL, Mode = mode, StackCount = count, MaxStack = cap, Duration = 500 };

    /// <summary>Steps on until the creep has lost the status.</summary>
    int StepsWith(StatusKind kind)
    {
        int steps = 0;
        for (; battle.Creep.HasStatus(kind); steps++) battle.Step();
        return steps;
    }

    [Theory]
    [InlineData(30, 1)]
    [InlineData(149, 2)]
    [InlineData(150, 3)]
    public void AStatusLastsWholeSteps(uint milliseconds, int expected)
    {
        battle.Apply(Status(StatusKind.SILENCE, milliseconds));
        Assert.Equal(expected, StepsWith(StatusKind.SILENCE));
    }

    [Fact]
    public void AStatusThatIsAppliedAgainLastsUntilTheLatestEnd()
    {
        battle.Apply(Status(StatusKind.SILENCE));
        battle.Step(4);
        battle.Apply(Status(StatusKind.SILENCE));
        battle.Apply(Status(StatusKind.SILENCE, 100));
        Assert.Single(battle.Creep.GetStatus(StatusKind.SILENCE)!.Items);
        Assert.Equal(10, StepsWith(StatusKind.SILENCE));
    }

    [Theory]
    [InlineData(StatusKind.CC_IMMUNE, StatusKind.TAUNTED, false)]
    [InlineData(StatusKind.CC_IMMUNE, StatusKind.HYPNOTIZED, false)]
    [InlineData(StatusKind.CC_IMMUNE, StatusKind.CHILL, true)]
    [InlineData(StatusKind.CHILL_IMMUNE, StatusKind.CHILL, false)]
    public void AnImmuneUnitIsSparedTheStatusButNotWhatFollows(StatusKind immunity, StatusKind kind, bool added)
    {
        battle.Apply(Status(immunity));
        battle.Apply(Status(kind, followUp: Status(StatusKind.MOMENTUM)));
        Assert.Equal((added, true), (battle.Creep.HasStatus(kind), battle.Creep.HasStatus(StatusKind.MOMENTUM)));
    }

    [Fact]
    public void ADispelledTauntIsForgotten()
    {
        battle.Apply(new BoolStatusEffectData { Kind = StatusKind.TAUNTED, AddsStatus = true, Duration = 5000, IsDebuff = true });
        battle.Apply(new DispelEffectData());
        Assert.Equal(0u, battle.Creep.TaunterId);
    }

    [Fact]
    public void ATauntedUnitKnowsByWhomUntilTheTauntEnds()
    {
        battle.Apply(Status(StatusKind.TAUNTED, 150));
        battle.Step();
        Assert.Equal(battle.HeroId, battle.Creep.TaunterId);
        battle.Step();
        Assert.Equal(0u, battle.Creep.TaunterId);
    }

    [Theory]
    [InlineData(StackMode.AddUpToCap, 1, 6, 5)]
    [InlineData(StackMode.Add, 1, 6, 6)]
    [InlineData(StackMode.Set, 2, 6, 2)]
    [InlineData(StackMode.SetUpToCap, 7, 1, 0)]
    public void StacksAddUpByTheirMode(StackMode mode, int count, int applications, int expected)
    {
        var stacks = Stacks(mode, count);
        for (int i = 0; i < applications; i++) stacks.Apply(battle.State, battle.Context());
        var effect = (StackableStatusEffect)battle.Creep.GetStatus(StatusKind.CHILL)!.Items[0];
        Assert.Equal(expected, effect.StackCount);
    }

    [Fact]
    public void EveryApplicationRestartsTheTimeOfTheStacksAndLosingTheLastOneEndsThem()
    {
        battle.Apply(Stacks());
        battle.Step(6);
        battle.Apply(Stacks());
        battle.Step(8);
        Assert.Equal(2, battle.Creep.GetStackCount(StatusKind.CHILL));
        battle.Apply(Stacks(count: -2));
        battle.Step(2);
        Assert.False(battle.Creep.HasStatus(StatusKind.CHILL));
    }

    [Fact]
    public void StacksStopAtAnotherCapWhileItLasts()
    {
        battle.Apply(new ModifyStackableCapEffectData { Kind = StatusKind.CHILL, MaxStack = 2, Duration = 200 });
        battle.Apply(Stacks());
        battle.Step();
        for (int i = 0; i < 4; i++) battle.Apply(Stacks());
        battle.Step();
        Assert.Equal(2, battle.Creep.GetStackCount(StatusKind.CHILL));
        battle.Step(2);
        for (int i = 0; i < 4; i++) battle.Apply(Stacks());
        battle.Step();
        Assert.Equal(5, battle.Creep.GetStackCount(StatusKind.CHILL));
    }

    [Theory]
    [InlineData(0, false, 2, true)]
    [InlineData(3, false, 2, false)]
    [InlineData(3, false, 3, true)]
    [InlineData(3, true, 2, true)]
    [InlineData(0, false, 0, false)]
    public void ATriggerAnswersMultiplesOfTheStacks(uint every, bool countsThisOne, int stacks, bool expected)
    {
        battle.Apply(Stacks(count: stacks));
        battle.Step();
        battle.Apply(new StackStatusTriggerData
        {
            Kind = StatusKind.CHILL,
            Every = every,
            CountsThisApplication = countsThisOne,
            OnMultiple = Status(StatusKind.MOMENTUM),
            Otherwise = Status(StatusKind.GLITCHED),
        });
        Assert.Equal(expected, battle.Creep.HasStatus(StatusKind.MOMENTUM));
        Assert.Equal(!expected, battle.Creep.HasStatus(StatusKind.GLITCHED));
    }

    [Fact]
    public void DispellingEndsDebuffsAndStunsButNotFear()
    {
        battle.Apply(new BoolStatusEffectData { Kind = StatusKind.SILENCE, AddsStatus = true, Duration = 5000, IsDebuff = true });
        battle.Apply(Status(StatusKind.MOMENTUM, 5000));
        battle.Apply(new StunEffectData { Duration = 5000 });
        battle.Step();
        battle.Apply(new DispelEffectData());
        battle.Step(2);
        Assert.Equal((false, true, false),
            (battle.Creep.HasStatus(StatusKind.SILENCE), battle.Creep.HasStatus(StatusKind.MOMENTUM), battle.Creep.IsStunned));

        battle.Apply(new FearEffectData { DurationByLevel = new() { Values = [5000] } });
        battle.Step();
        battle.Apply(new DispelEffectData());
        battle.Step(2);
        Assert.IsType<FearState>(battle.Creep.Running);
    }
}

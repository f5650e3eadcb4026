namespace KelGameLogic.Tests;

public class CrowdControlTests
{
    readonly TestBattle battle = new();
    readonly uint hero, foe;

    public CrowdControlTests()
    {
        battle.Put(new GameMstData { Id = 1, BossFlinch = new StunEffectData { Duration = 100 } });
        hero = battle.AddHero(new FVector(0, -3));
        foe = battle.AddCreep(FVector.Zero);
        battle.Start();
        battle.Step(9);
    }

    UnitState Foe => battle.State.Find<UnitState>(foe)!;

    void Apply(SkillEffectData effect) => effect.Apply(battle.State, battle.ContextOf(hero, foe));

    /// <summary>The steps, counted from the application, in which the unit is held.</summary>
    string Watch<T>(int steps = 12)
    {
        string held = "";
        for (int i = 0; i < steps; i++)
        {
            battle.Step();
            held += Foe.Running is T ? 'x' : '.';
        }
        return held;
    }

    static StunEffectData Stun(uint steps, SkillEffectData? followUp = null) =>
        new() { Duration = steps * 50, FollowUp = followUp };

    [Theory]
    [InlineData(0, "x...........")]
    [InlineData(1, "x...........")]
    [InlineData(4, "xxxx........")]
    public void AStunLastsItsStepsButAtLeastOne(uint steps, string expected)
    {
        Apply(Stun(steps));
        Assert.Equal(expected, Watch<StunState>());
    }

    /// <param name="between">Steps from the first one to the second.</param>
    [Theory]
    [InlineData(3, 0, 5, "xxxxx.......")]
    [InlineData(5, 0, 3, "xxxxx.......")]
    [InlineData(8, 4, 6, "xxxxxx......")]
    [InlineData(8, 4, 2, "xxxx........")]
    public void OfTwoStunsTheOneThatEndsLaterHolds(uint first, int between, uint second, string expected)
    {
        Apply(Stun(first));
        battle.Step(between);
        Apply(Stun(second));
        Assert.Equal(expected, Watch<StunState>());
    }

    [Theory]
    [InlineData(StatusKind.CC_IMMUNE, "............")]
    [InlineData(StatusKind.CC_TO_FLINCH, "xx..........")]
    public void SomeUnitsAreNotStunnedOrOnlyFlinch(StatusKind immunity, string expected)
    {
        Foe.AddStatus(battle.State, immunity, Mark.Create(Foe, steps: 20, passesOnTo: null), 0);
        Apply(Stun(6));
        Assert.Equal(expected, Watch<StunState>());
    }

    [Fact]
    public void AStunCutByAShoveGoesOnUntilItsOwnEnd()
    {
        Apply(Stun(8));
        battle.Step(2);
        Shove.Push(battle.State, Foe, battle.ContextOf(hero, foe), steps: 3);
        Assert.Equal("...xxx......", Watch<StunState>());
    }

    [Fact]
    public void AStunWhoseEndHasPassedHoldsForOneMoreStep()
    {
        Apply(Stun(4));
        battle.Step(2);
        Shove.Push(battle.State, Foe, battle.ContextOf(hero, foe), steps: 6);
        Assert.Equal("......x.....", Watch<StunState>());
    }

    [Fact]
    public void WhatFollowsAStunComesAtItsEnd()
    {
        Apply(Stun(3, followUp: Stun(2)));
        Assert.Equal("xxxxx.......", Watch<StunState>());
    }

    [Fact]
    public void AFearCutByAStunGoesOnUntilItsOwnEnd()
    {
        Apply(new FearEffectData { DurationByLevel = new() { Values = [400] } });
        battle.Step(2);
        Apply(Stun(3));
        Assert.Equal("...xxxx.....", Watch<FearState>());
    }

    [Fact]
    public void WhoCannotBeHeldIsNotFrightened()
    {
        Foe.AddStatus(battle.State, StatusKind.CC_IMMUNE, Mark.Create(Foe, steps: 20, passesOnTo: null), 0);
        Apply(new FearEffectData { DurationByLevel = new() { Values = [400] } });
        Assert.Equal("............", Watch<FearState>());
    }

    [Fact]
    public void AFrightenedUnitRunsStraightAwayAndThenStands()
    {
        Apply(new FearEffectData
        {
            DurationByLevel = new() { Values = [500] },
            RunTimeByLevel = new() { Values = [100] },
            NearRadiusByLevel = new() { Values = [3] },
            RunSpeedByLevel = new() { Values = [10] },
        });
        Assert.IsType<FearState>(Foe.Running);
        battle.Step(3);
        Assert.Equal((new FVector(0, FInt.Half * 3), true), (Foe.Position.End, ((FearState)Foe.Running!).IsRunning));
        battle.Step(8);
        Assert.Equal((new FVector(0, FInt.Half * 3), false), (Foe.Position.End, ((FearState)Foe.Running!).IsRunning));
        battle.Step();
        Assert.IsNotType<FearState>(Foe.Running);
    }
}

/// <summary>Holds a unit for some steps, like a push that goes nowhere.</summary>
sealed partial class Shove : EffectStateInstance<UnitEntity>
{
    sealed class ShoveData : SkillEffectData;

    int steps;

    public static void Push(GameState state, UnitState unit, in ActionContext context, int steps)
    {
        var shove = new Shove { steps = steps };
        shove.Init(state.Tag + 1, unit.Entity, new ShoveData(), context);
        unit.PushState(shove, state);
        unit.OfferNext(shove, state);
    }

    public override StateInstance? Next(GameState state) => --steps > 0 ? this : ResumeOrDefault(state);

    public override bool Resumes(IEffectState interrupted) => true;
}

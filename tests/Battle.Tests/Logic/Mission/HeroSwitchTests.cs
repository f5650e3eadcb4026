using static KelGameLogic.ObjectStateType;

namespace KelGameLogic.Tests;

public class HeroSwitchTests
{
    const uint Switch = 1, Entrance = 2, Farewell = 3, Skill = 4, LastDeed = 5, AutoPlay = 6, Player = 1;

    readonly TestBattle battle = new();
    readonly uint first, second;

    public HeroSwitchTests()
    {
        battle.Put(new GameMstData { Id = 1, SwitchHeroActionId = Switch });
        battle.Put(new ActionData { ActionId = Switch, TargetHero = new PlayerSwitchHeroStateData { StateType = MOVING } });
        battle.Put(new ActionData { ActionId = Entrance, TargetGrid = new HeroSwitchInStateData { Duration = 100 } });
        battle.Put(new ActionData { ActionId = Farewell, TargetGrid = new HeroSwitchOutStateData { Duration = 150 } });
        var cast = new CastStateData { StateType = UNBREAKABLE_CASTING, Duration = 500 };
        battle.Put(new ActionData { ActionId = Skill, TargetGrid = cast });
        battle.Put(new HeroMstData
        {
            Id = 201,
            SwitchInActionId = Entrance,
            SwitchOutActionId = Farewell,
            SwitchCooldown = 1000,
            BenchHealInterval = 100,
            BenchHealShare = FInt.FromParts(0, 125),
            BenchHealCap = FInt.FromParts(0, 250),
            HpGrowth = new() { BaseValue = 1000 },
        });
        battle.Put(MissionTests.Level(2));
        battle.Put(new MissionData { Id = 1, LevelIds = [1, 2] });
        first = battle.AddHero(201, [new(Skill, 1)]);
        second = battle.AddHero(201);
        battle.Start();
        Hero(first).Position.Set(new(3, 4));
    }

    HeroState Hero(uint id) => battle.State.Find<HeroState>(id)!;
    PlayerState State => battle.State.Find<PlayerState>(Player)!;

    void SwitchTo(uint hero)
    {
        battle.Command(Player, Switch, hero);
        battle.Step();
    }

    [Fact]
    public void HeroesChangePlacesAtOnce()
    {
        SwitchTo(second);
        Assert.Equal(second, State.SelectedHeroId);
        Assert.IsType<HeroSwitchInState>(Hero(second).Running);
        Assert.IsType<HeroSwitchOutState>(Hero(first).Running);
        Assert.Equal(new FVector(3, 4), Hero(second).Position.End);

        battle.Step(5);
        Assert.Equal((IDLE, UNSELECTED), (Hero(second).RunningType, Hero(first).RunningType));
    }

    [Fact]
    public void WhoHasJustLeftHasToRest()
    {
        SwitchTo(second);
        battle.Step(10);
        SwitchTo(first);
        Assert.Equal(second, State.SelectedHeroId);
        battle.Step(20);
        SwitchTo(first);
        Assert.Equal(first, State.SelectedHeroId);
    }

    [Fact]
    public void TheChangeWaitsForTheEndOfASkill()
    {
        battle.Command(first, Skill);
        battle.Step();
        SwitchTo(second);
        Assert.Equal((first, true), (State.SelectedHeroId, State.SwitchPending));
        battle.Step(12);
        Assert.Equal((second, false), (State.SelectedHeroId, State.SwitchPending));
    }

    [Fact]
    public void AChangeThatStillWaitsBetweenTwoLevelsComesWithTheNextOne()
    {
        var cast = new CastStateData { StateType = UNBREAKABLE_CASTING, Duration = 9000 };
        battle.Put(new ActionData { ActionId = Skill, TargetGrid = cast });
        battle.Command(first, Skill);
        battle.Step();
        SwitchTo(second);
        battle.State.Mission.FinishLevel(battle.State, hasFailed: false);
        while (State.SwitchPending) battle.Step();
        Assert.Equal((1, true), (battle.State.Mission.LevelIndex, battle.State.Mission.IsLevelRunning));
        Assert.IsType<HeroSwitchInState>(Hero(second).Running);
        Assert.IsType<HeroSwitchOutState>(Hero(first).Running);
    }

    /// <summary>Replaced, it would stay pending for good. That is why the game makes it the stronger state.</summary>
    [Fact]
    public void TheChangeWaitsOnThoughAutoPlayIsPressed()
    {
        battle.Put(new ActionData { ActionId = AutoPlay, TargetAnywhere = new ChangeAutoPlayData { IsOn = true } });
        battle.Command(first, Skill);
        battle.Step();
        SwitchTo(second);
        battle.Command(Player, AutoPlay);
        battle.Step(13);
        Assert.Equal((second, false, false), (State.SelectedHeroId, State.SwitchPending, State.IsAutoBattle));
    }

    [Fact]
    public void WhoIsFrightenedLeavesWhenTheFearIsOver()
    {
        var fear = new FearEffectData { DurationByLevel = new() { Values = [500] } };
        fear.Apply(battle.State, battle.ContextOf(second, first));
        battle.Step();
        SwitchTo(second);
        Assert.Equal((first, true), (State.SelectedHeroId, State.SwitchPending));
        battle.Step(10);
        Assert.Equal((second, false), (State.SelectedHeroId, State.SwitchPending));
        Assert.IsType<HeroSwitchOutState>(Hero(first).Running);
    }

    [Fact]
    public void WhoComesBackDoesNotCastWhatWasAskedOfHimAsHeLeft()
    {
        SwitchTo(second);
        battle.Command(first, Skill);
        battle.Step(30);
        SwitchTo(first);
        battle.Step(4);
        Assert.Equal((first, IDLE), (State.SelectedHeroId, Hero(first).RunningType));
    }

    [Fact]
    public void WhoFallsForgetsWhatWasAskedOfHim()
    {
        new StunEffectData { Duration = 1000 }.Apply(battle.State, battle.ContextOf(second, first));
        battle.Step();
        battle.Command(first, Skill);
        battle.Step();
        Assert.Equal(Skill, Hero(first).Machine.Buffered.ActionId);
        Hero(first).TakeDamage(battle.State, 1000, battle.ContextOf(second, first));
        battle.Step(2);
        Assert.Equal(0u, Hero(first).Machine.Buffered.ActionId);
    }

    [Fact]
    public void WhoFallsAsHeRunsOutOfTheFieldLiesAtItsBorder()
    {
        Hero(first).Position.End = new(3, 25);
        Hero(first).TakeDamage(battle.State, 1000, battle.ContextOf(second, first));
        battle.Step();
        Assert.True(Hero(first).IsDead);
        Assert.Equal(new FVector(3, 20 - Hero(first).CollisionRadius), Hero(first).Position.End);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(9)]
    public void OnlyAnotherHeroOfThePlayerCanComeIn(uint hero)
    {
        SwitchTo(hero);
        Assert.Equal((first, false), (State.SelectedHeroId, State.SwitchPending));
        battle.Step();
        Assert.IsType<PlayerMainState>(State.Running);
    }

    [Fact]
    public void TheNextHeroComesInWhereOneHasFallen()
    {
        Hero(first).TakeDamage(battle.State, 9999, battle.ContextOf(second, first));
        battle.Step();
        Assert.Equal((second, new FVector(3, 4)), (State.SelectedHeroId, Hero(second).Position.End));
        Assert.IsType<HeroSwitchInState>(Hero(second).Running);
    }

    [Fact]
    public void WhoLeavesInAnotherFormDoesItsLastDeedAndIsGone()
    {
        Transform(milliseconds: 5000);
        SwitchTo(second);
        battle.Step();
        Assert.Equal(LastDeed, (Hero(first).Running as ActionStateInstance)?.ActionId);
        battle.Step(3);
        Assert.Equal(UNSELECTED, Hero(first).RunningType);
    }

    [Fact]
    public void TheLastDeedOfAnotherFormWaitsForTheEndOfASkill()
    {
        Transform(milliseconds: 100);
        battle.Command(first, Skill);
        List<uint> deeds = [];
        for (int i = 0; i < 20; i++)
        {
            battle.Step();
            if (Hero(first).Running is ActionStateInstance action) deeds.Add(action.ActionId);
        }
        Assert.Equal([.. Enumerable.Repeat(Skill, 11), .. Enumerable.Repeat(LastDeed, 2)], deeds);
    }

    void Transform(uint milliseconds)
    {
        var deed = new CastStateData { StateType = UNBREAKABLE_CASTING, Duration = 100 };
        battle.Put(new ActionData { ActionId = LastDeed, TargetGrid = deed });
        battle.Put(new HeroMstData { Id = 202, ActiveSkillIds = [Skill] });
        new TransformationStateData { HeroId = 202, RevertHeroId = 201, Duration = milliseconds, EndActionId = LastDeed }
            .Apply(battle.State, battle.ContextOf(first, first));
    }

    /// <summary>125 every second step, 250 at most.</summary>
    [Fact]
    public void TheBenchGivesBackAPartOfTheHealth()
    {
        Hero(first).Hp.CurrentHP = 100;
        SwitchTo(second);
        battle.Step(5);
        Assert.Equal(225u, Hero(first).Hp.CurrentHP);
        battle.Step(30);
        Assert.Equal(350u, Hero(first).Hp.CurrentHP);
    }
}

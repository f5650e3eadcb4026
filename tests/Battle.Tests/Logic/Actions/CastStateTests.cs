namespace KelGameLogic.Tests;

public class CastStateTests
{
    const uint Skill = 1, Other = 2, Attack = 3;
    const ObjectStateType Breakable = ObjectStateType.BREAKABLE_CASTING, Unbreakable = ObjectStateType.UNBREAKABLE_CASTING;

    readonly TestBattle battle = new();
    readonly uint hero, creep;

    public CastStateTests()
    {
        battle.Put(new HeroMstData
        {
            Id = 201,
            AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [Attack] },
        });
        hero = battle.AddHero(201, [new(Skill, 1), new(Other, 1)]);
        creep = battle.AddCreep(new FVector(3, 0));
    }

    UnitState Hero => battle.State.Find<UnitState>(hero)!;
    uint RunningAction => Hero.Running is CastState cast ? cast.ActionId : 0;

    static CastStateData Cast(ObjectStateType type, uint duration, ActionStateData? next = null) =>
        new() { StateType = type, Duration = duration, NextState = next };

    void Put(uint action, ActionStateData first, bool scales = false) =>
        battle.Put(
            new ActionData { ActionId = action, TargetGrid = first, TargetCreepEnemy = first, ScalesWithAttackSpeed = scales });

    void Start(uint action, uint target = 0, FVector position = default)
    {
        battle.Command(hero, action, target, position);
        battle.Step();
    }

    int StepsOf(uint action)
    {
        int steps = 0;
        for (; RunningAction == action; steps++) battle.Step();
        return steps;
    }

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(50, false, 1)]
    [InlineData(100, false, 2)]
    [InlineData(250, false, 6)]
    [InlineData(500, false, 11)]
    [InlineData(500, true, 6)]
    public void ACastLastsUntilItsTruncatedProgressIsComplete(uint duration, bool scales, int steps)
    {
        Put(Skill, Cast(Unbreakable, duration), scales);
        battle.Start();
        TestModifierData.Add(Hero, UnitStat.ActionSpeedModifier, 2);
        Start(Skill, position: new FVector(1, 0));
        Assert.Equal(steps, StepsOf(Skill));
        Assert.IsType<UnitIdleState>(Hero.Running);
    }

    [Theory]
    [InlineData(Breakable, Other, Other)]
    [InlineData(Unbreakable, Other, Attack)]
    [InlineData(Breakable, Attack, Attack)]
    public void AQueuedSkillBreaksAWeakCastButAnAttackBreaksNoAttack(ObjectStateType type, uint queued, uint expected)
    {
        Put(Attack, Cast(Unbreakable, 100, Cast(type, 1000)));
        Put(Other, Cast(Unbreakable, 1000));
        battle.Start();
        Start(Attack, position: new FVector(0, 5));

        // During a change of heroes the queued action has to wait, so that the second cast begins.
        battle.State.Find<PlayerState>(1)!.SwitchPending = true;
        Start(queued, position: new FVector(0, 6));
        battle.Step();
        Assert.Equal(Attack, RunningAction);

        battle.State.Find<PlayerState>(1)!.SwitchPending = false;
        battle.Step(2);
        Assert.Equal(expected, RunningAction);
        Assert.Equal(new FVector(0, expected == Other ? 6 : 5), ((CastState)Hero.Running!).Context.TargetPosition);
    }

    [Fact]
    public void AQueuedSkillTakesThePlaceOfAWeakStateThatWouldFollow()
    {
        Put(Skill, Cast(Unbreakable, 100, Cast(Breakable, 1000)));
        Put(Other, Cast(Unbreakable, 1000));
        battle.Start();
        Start(Skill, position: new FVector(0, 5));
        Start(Other, position: new FVector(0, 6));
        battle.Step();
        Assert.Equal(Other, RunningAction);
    }

    /// <summary>The channel is weak, but not before its first step.</summary>
    [Fact]
    public void ASkillBreaksAChannelAlsoWhenBothAreOrderedForTheSameStep()
    {
        battle.Put(new ActionData
        {
            ActionId = Skill,
            TargetCreepEnemy = new WithinRangeStateData
            {
                StateType = Unbreakable,
                Range = 9,
                Inner = new RangeCheckStateData { StateType = Breakable, Ranges = [new() { State = Cast(Breakable, 2500) }] },
            },
        });
        Put(Other, Cast(Unbreakable, 1000));
        battle.Start();
        battle.Command(hero, Skill, creep);
        Start(Other, position: new FVector(0, 6));
        battle.Step();
        Assert.Equal(Other, RunningAction);
    }

    [Fact]
    public void AQueuedSkillIsCastAheadWhenItsTargetIsGone()
    {
        Put(Skill, Cast(Unbreakable, 300));
        Put(Other, Cast(Unbreakable, 300));
        battle.Start();
        Start(Skill, position: new FVector(0, 5));
        Start(Other, creep);
        battle.State.Find(creep)!.Ended = true;
        StepsOf(Skill);
        Assert.Equal(Other, RunningAction);
        var aim = ((CastState)Hero.Running!).Context;
        Assert.Equal((0u, Hero.Position.End + FVector.Up), (aim.TargetId, aim.TargetPosition));
    }

    /// <summary>Among several players an order takes longer than a foe who falls.</summary>
    [Fact]
    public void NothingIsCastAtAFoeWhoLeftBeforeTheOrderCame()
    {
        Put(Skill, Cast(Unbreakable, 300));
        battle.Start();
        battle.State.Find(creep)!.Ended = true;
        battle.Step();
        battle.Command(hero, Skill, creep, isQuickCast: true);
        battle.Step();
        Assert.Equal(0u, RunningAction);
    }

    [Fact]
    public void ATargetLostInMidCastIsReplacedByItsLastPlace()
    {
        Put(Skill, new CastStateData { StateType = Unbreakable, Duration = 500, TracksTarget = true });
        battle.Start();
        Start(Skill, creep);
        var seen = battle.State.Find(creep)!.Position.Start;
        battle.State.Find(creep)!.Ended = true;
        battle.Step(2);

        var cast = (CastState)Hero.Running!;
        Assert.Equal((0u, seen), (cast.Context.TargetId, cast.Context.TargetPosition));
        Assert.Equal(seen.Normalized, Hero.Facing.End.Normalized);
        Assert.Equal(9, StepsOf(Skill));
    }

    [Theory]
    [InlineData(0, 90)]
    [InlineData(30, 30)]
    public void ACasterTurnsToItsTargetAsFastAsItMay(int maxTurn, int expected)
    {
        Put(Skill, new CastStateData { StateType = Unbreakable, Duration = 500, TracksTarget = true, MaxTurn = maxTurn });
        battle.Start();
        Start(Skill, creep);
        var angle = FVector.Angle(Hero.Facing.End, FVector.Up) / FInt.PiOver180;
        Assert.InRange(angle.ToInt(), expected - 1, expected);
    }

    [Theory]
    [InlineData(true, Attack)]
    [InlineData(false, 0)]
    public void AnAttackGoesOnWhileItsTargetCanBeHit(bool isAlive, uint expected)
    {
        Put(Attack, new CastStateData { StateType = Breakable, Duration = 100, IsFollowedByAutoAttack = true });
        battle.Start();
        Start(Attack, creep);
        battle.State.Find(creep)!.Ended = !isAlive;
        battle.Step(2);
        Assert.Equal(expected, RunningAction);
    }

    [Fact]
    public void ACastCanLastUntilAnEvent()
    {
        var listener = new LogEventListenerData { Event = LogicEventType.OnGeneralTrigger, ActionIds = [Other] };
        Put(Skill, new CastStateData { StateType = Unbreakable, Duration = 50, EndListener = listener });
        battle.Start();
        Start(Skill, position: new FVector(0, 5));
        battle.Step(10);
        Assert.Equal(Skill, RunningAction);

        var command = new PlayerActionData(battle.Data, Other, hero, 1, 0, default, 1);
        battle.State.Post(LogicEventType.OnGeneralTrigger, new() { Command = command }, 0);
        battle.Step(2);
        Assert.Equal(0u, RunningAction);
    }

    [Theory]
    [InlineData(20, 80, 10, 17)]
    [InlineData(20, 80, 5, 11)]
    [InlineData(20, 200, 15, 21)]
    [InlineData(0, 80, 0, 1)]
    [InlineData(20, 80, 5, 11, true)]
    public void ACastAimedNearbyEndsSooner(int min, int max, int distance, int steps, bool atFoe = false)
    {
        Put(Skill, new CastStateCustomFrameData
        {
            StateType = Unbreakable,
            Duration = 1000,
            KeepsFacing = true,
            MinPercent = min,
            MaxPercent = max,
            FullDistance = 10,
        });
        battle.Start();
        Hero.Position.Set(new FVector(0, -9));
        var aim = new FVector(0, distance - 9);
        battle.State.Find(creep)!.Position.Set(aim);
        if (atFoe) Start(Skill, creep);
        else Start(Skill, position: aim);
        Assert.Equal(steps, StepsOf(Skill));
    }

    [Fact]
    public void HeroesEnterAndLeaveInAFixedTime()
    {
        Put(Skill, new HeroSwitchInStateData { Duration = 1000 });
        Put(Other, new HeroSwitchOutStateData { Duration = 400 });
        battle.Start();
        Start(Skill, position: new FVector(4, 4));
        Assert.Equal(new FVector(4, 4), Hero.Position.End);
        Assert.Equal(20, StepsOf(Skill));
        Start(Other, position: new FVector(4, 4));
        battle.Step(7);
        Assert.IsType<HeroSwitchOutState>(Hero.Running);
        battle.Step();
        Assert.IsType<HeroBenchState>(Hero.Running);
    }
}

namespace KelGameLogic.Tests;

public class SpeedMoveTests
{
    readonly TestBattle battle = new();

    string Track<TState>(MoveStateData move, FVector from, FVector aim) where TState : StateInstance
    {
        uint id = battle.AddCreep(from);
        battle.Start();
        MoveTrack.Begin(battle, id, move, aim);
        return MoveTrack.Follow<TState>(battle, id);
    }

    [Theory]
    [InlineData(0, 3, 0, "1 2 3")]
    [InlineData(3, 3, 0, "3")]
    [InlineData(0, 9, 100, "1 2 3 4")]
    public void AMoveWithSpeedArrivesAtItsPoint(int from, int aim, uint longest, string places) =>
        Assert.Equal(places, Track<MoveWithSpeedState>(new MoveWithSpeedStateData { Speed = 20, MaxDuration = longest },
            new(from, 0), new(aim, 0)));

    [Theory]
    [InlineData(true, "1.5 3 4.5 5")]
    [InlineData(false, "1 2 3 4 5")]
    public void AUnitMovesAtItsPaceWhereTheRecordSaysSo(bool scales, string places)
    {
        uint id = battle.AddHero(new FVector(0, 0));
        battle.Start();
        TestModifierData.Add(battle.State.Find<UnitState>(id)!, UnitStat.MoveSpeedModifier, 1 + FInt.Half);
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 20, ScalesWithMoveSpeed = scales }, new(5, 0));
        Assert.Equal(places, MoveTrack.Follow<MoveWithSpeedState>(battle, id));
    }

    [Theory]
    [InlineData(CollisionFlags.None, true, "1 2 3 4 4.5")]
    [InlineData(CollisionFlags.Models, true, "1 2 3 4 5 5.5")]
    [InlineData(CollisionFlags.None, false, "-1 -2 -3")]
    public void AChaserStopsWhereItTouchesItsTarget(CollisionFlags passesThrough, bool towards, string places)
    {
        battle.Put(new CreepMstData { Id = 501, CollisionRadius = FInt.Half, Hp = 10, DisableAvoidance = true });
        uint id = battle.AddCreep(default), prey = battle.AddCreep(new(5 + FInt.Half, 0));
        battle.Start();
        var chase = new MoveWithSpeedStateData { Speed = 20, CollisionFlags = passesThrough, MaxDuration = towards ? 0u : 50u };
        MoveTrack.Begin(battle, id, chase, target: prey).Context.TowardsTarget = towards;
        Assert.Equal(places, MoveTrack.Follow<MoveWithSpeedState>(battle, id));
    }

    /// <summary>A creep that falls is gone at once.</summary>
    [Fact]
    public void AChaserGoesOnToWhereItsTargetFell()
    {
        uint id = battle.AddCreep(new(0, 8)), prey = battle.AddCreep(new(5, 8));
        battle.Start();
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 20, ContinuesToLastTargetPosition = true }, target: prey);
        battle.Step(2);
        battle.State.Find<UnitState>(prey)!.TakeDamage(battle.State, 5000, battle.ContextOf(id, prey));
        Assert.Equal("3,8 4,8 5,8", MoveTrack.Follow<MoveWithSpeedState>(battle, id));
        Assert.Null(battle.State.Find(prey));
    }

    [Fact]
    public void AChaserTurnsNoFasterThanItCan()
    {
        uint id = battle.AddCreep(default), prey = battle.AddCreep(new(9, 0));
        battle.Start();
        battle.State.Find(id)!.SetFacing(FVector.Up);
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 20, TurnRate = 45, MaxDuration = 100 }, target: prey);
        Assert.StartsWith("0.71,0.71 1.71,0.", MoveTrack.Follow<MoveWithSpeedState>(battle, id));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void AChaserFindsItsWayRoundAWall(bool looksForPaths, bool arrives)
    {
        battle.Put(UnitPathTests.WalledLevel(gap: 4,
            new ObstaclePoints { Points = [new(0, -10), new(1, -10), new(1, 6), new(0, 6)] }));
        uint id = battle.AddCreep(new(-4, 0)), prey = battle.AddCreep(new(5, 0));
        battle.Start();
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 4, UsesPathfinding = looksForPaths }, target: prey);
        MoveTrack.Follow<MoveWithSpeedState>(battle, id, longest: 200);
        Assert.Equal(arrives, FVector.Distance(battle.State.Find(id)!.Position.End, battle.State.Find(prey)!.Position.End) < 2);
    }

    /// <summary>He is too wide to stand on the points of his way that lie beside the wall.</summary>
    [Fact]
    public void AWallHoldsNobodyOnHisWayRoundIt()
    {
        battle.Put(UnitPathTests.WalledLevel(gap: 4,
            new ObstaclePoints { Points = [new(0, -10), new(1, -10), new(1, 6), new(0, 6)] }));
        battle.Put(new CreepMstData { Id = 502, CollisionRadius = 2, Hp = 300 });
        uint id = battle.AddCreep(new(-4, 0), creepId: 502);
        battle.Start();
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 4, UsesPathfinding = true }, new(5, 0));
        MoveTrack.Follow<MoveWithSpeedState>(battle, id, longest: 200);
        Assert.Equal(new(5, 0), battle.State.Find(id)!.Position.End);
    }

    /// <summary>The level has no ground to find ways on.</summary>
    [Fact]
    public void WithoutAWayRoundAWalkerGoesStraightOn()
    {
        battle.PutWall();
        uint id = battle.AddCreep(new(0, 0)), prey = battle.AddCreep(new(9, 0));
        battle.Start();
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 4, UsesPathfinding = true }, target: prey);
        MoveTrack.Follow<MoveWithSpeedState>(battle, id, longest: 60);
        Assert.StartsWith("3.5", MoveTrack.Text(battle.State.Find(id)!.Position.End));
    }

    /// <summary>The wall goes from edge to edge, and a unit or a place lies behind it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWalkerStaysWhenNoWayLeadsRoundTheWalls(bool chases)
    {
        battle.Put(UnitPathTests.WalledLevel(gap: 0,
            new ObstaclePoints { Points = [new(0, -10), new(1, -10), new(1, 10), new(0, 10)] }));
        uint id = battle.AddCreep(new(-2, 0)), prey = battle.AddCreep(new(5, 0));
        battle.Start();
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = 4, UsesPathfinding = true },
            new(5, 0), chases ? prey : 0);
        battle.Step(60);
        Assert.InRange(battle.State.Find(id)!.Position.End.x.ToDouble(), -2, -0.5);
    }

    [Fact]
    public void AWalkerOnItsWayRoundAWallTurnsToANewGoal()
    {
        battle.Put(UnitPathTests.WalledLevel());
        uint id = battle.AddCreep(new(-4, 0));
        battle.Start();
        var walk = new MoveWithSpeedStateData { Speed = 4, UsesPathfinding = true };
        MoveTrack.Begin(battle, id, walk, new(5, 0));
        battle.Step(10);
        MoveTrack.Begin(battle, id, walk, new(-5, -2));
        MoveTrack.Follow<MoveWithSpeedState>(battle, id, longest: 100);
        Assert.Equal(new(-5, -2), battle.State.Find(id)!.Position.End);
    }

    [Fact]
    public void AnAnimationFollowsTheWayThatIsLeft()
    {
        uint id = battle.AddCreep(default);
        battle.Start();
        var roll = new MoveWithSpeedCustomFrameStateData { Speed = 20, ProgressOffset = 1, ProgressSpan = 4 };
        MoveTrack.Begin(battle, id, roll, new(6, 0));
        List<double> progress = [];
        for (battle.Step(); battle.State.Find(id)!.Running is SpeedCustomFrameMoveState state; battle.Step())
            progress.Add(Math.Round(state.Progress.ToDouble(), 2));
        Assert.Equal([0, 0, 0.25, 0.5, 0.75, 0.75], progress);
    }

    /// <summary>A hero who walks where commands send it.</summary>
    uint AddWalker(int x, int speed)
    {
        var walk = new MoveWithSpeedStateData { StateType = ObjectStateType.MOVING, Speed = speed };
        battle.Put(new ActionData { ActionId = 7, TargetGrid = walk });
        battle.Put(new HeroMstData
        {
            Id = 101,
            CollisionRadius = FInt.Half,
            MoveActionId = 7,
            HpGrowth = new() { BaseValue = 10 },
        });
        return battle.AddHero(new FVector(x, 0));
    }

    [Theory]
    [InlineData(true, "1 2 3 4 5")]
    [InlineData(false, "1 2 3")]
    public void AHeroWalksOnWhenThePlayerCommandsIt(bool isPlayer, string places)
    {
        uint hero = AddWalker(x: 0, speed: 20);
        battle.Start();
        if (isPlayer) battle.Command(hero, 7, position: new(3, 0));
        else battle.Logic.Inbox.Add(new PlayerActionData(battle.Data, 7, hero, 1, 0, new(3, 0), battle.Logic.ServerStep));
        Assert.Equal(places, MoveTrack.Follow<MoveWithSpeedState>(battle, hero, longest: 5));
    }

    [Fact]
    public void TheBorderStopsAWalkingHero()
    {
        uint hero = AddWalker(x: 18, speed: 20);
        battle.Start();
        battle.Command(hero, 7, position: new(30, 0));
        Assert.Equal("19 19.5 19.5", MoveTrack.Follow<DirectedSpeedMoveState>(battle, hero, longest: 3));
    }

    [Fact]
    public void RepeatedCommandsSteerOneRunningState()
    {
        uint hero = AddWalker(x: 0, speed: 10);
        battle.Start();
        var ride = new DPadMoveStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Speed = 20, Duration = 300 };
        MoveTrack.Begin(battle, hero, ride);
        battle.Step();
        List<string> places = [];
        foreach (FVector? way in (FVector?[])[FVector.Right, FVector.Up, null, FVector.Right, FVector.Right])
        {
            var place = battle.State.Find(hero)!.Position.End;
            if (way != null) battle.Command(hero, 7, position: place + way.Value * 5);
            battle.Step();
            places.Add(MoveTrack.Text(battle.State.Find(hero)!.Position.End));
        }
        Assert.Equal("1 1,1 1,1 2,1 3,1", string.Join(' ', places));
        battle.Step();
        Assert.IsType<DPadMoveState>(battle.State.Find(hero)!.Running);
        battle.Step();
        Assert.IsNotType<DPadMoveState>(battle.State.Find(hero)!.Running);
    }

    [Fact]
    public void AMoverReachesTheCircleAndGoesRound()
    {
        // The speed is also the angle in degrees: 90 a step.
        string places = Track<MoveWithCircleState>(new MoveWithCircleStateData { Speed = 90, Radius = 1, Duration = 300 },
            default, new(6, 0));
        Assert.Equal("4.5 5 6,-1 7,-0.01 6.01,1 5,0.01 5,0.01", places);
    }

    [Theory]
    [InlineData(true, "0 1.38,-1.9 4 7.94,2.85 10 7.94,-2.86 4 1.38,1.9 0")]
    [InlineData(false, "0 1.38,1.91 4 7.93,-2.85 10 7.93,2.85 4 1.38,-1.9 0")]
    public void AFigureOfEightLeadsBack(bool positive, string places)
    {
        var eight =
            new Figure8MovementStateData { Duration = 1000, FirstRadius = 2, SecondRadius = 3, IsFirstLoopPositive = positive };
        string[] way = Track<Figure8MovementState>(eight, default, new(9, 0)).Split(' ');
        Assert.Equal(20, way.Length);
        Assert.Equal(places, string.Join(' ', from step in (int[])[0, 2, 5, 8, 10, 12, 15, 18, 19] select way[step]));
    }

    [Theory]
    [InlineData(true, false, "0 1 2 3 4")]
    [InlineData(true, true, "0 1 2 3 4 5 6")]
    [InlineData(false, false, "0 0 0 0")]
    public void ARunnerWaitsForTheObjectThatAnEventNames(bool happens, bool hasFallen, string places)
    {
        uint id = battle.AddCreep(default), mark = battle.AddCreep(new(4, 0));
        battle.Put(new CreepMstData { Id = 501, Hp = 10 });
        battle.Start();
        var run = new MoveToEventObjectStateData
        {
            Speed = 20,
            MaxDuration = 1000,
            CollisionFlags = CollisionFlags.Models,
            EventListener = new() { Event = LogicEventType.OnGeneralTrigger, ActionIds = [0] },
        };
        var state = MoveTrack.Begin(battle, id, run);
        var cause = state.Context with { TargetPosition = new(6, 0) };
        if (happens) battle.State.Post(LogicEventType.OnGeneralTrigger, cause, hasFallen ? 999 : mark);
        Assert.Equal(places, MoveTrack.Follow<MoveToEventObjectState>(battle, id));
    }
}

namespace KelGameLogic.Tests;

public class AimedMoveTests
{
    readonly TestBattle battle = new();

    string Track<TState>(MoveStateData move, FVector from, FVector aim, int level = 0) where TState : StateInstance
    {
        uint id = battle.AddCreep(from);
        battle.Start();
        MoveTrack.Begin(battle, id, move, aim, level: level);
        return MoveTrack.Follow<TState>(battle, id);
    }

    public static TheoryData<int, int, int, int, int, string> Accelerations => new()
    {
        // start, speed, acceleration, distance, longest time
        { 0, 20, 20, 10, 0, "2 5 9 10" },
        { 0, 60, -20, 4, 0, "2 3 3" },
        { 17, 10, 0, 10, 0, "17.5 18 18.5 19 19.5 19.5" },
        { 0, 20, 0, 10, 100, "1 2 3 4" },
        { 0, 20, 0, 0, 0, "0" },
    };

    [Theory, MemberData(nameof(Accelerations))]
    public void AnAcceleratingDashCoversMoreInEveryStep(int start, int speed, int acceleration, int distance,
        int longest, string places)
    {
        var move = new MoveWithAccelerationStateData
        { InitialSpeed = speed, Acceleration = acceleration, Distance = distance, MaxDuration = (uint)longest };
        Assert.Equal(places, Track<MoveWithAccelerationState>(move, new(start, 0), new(40, 0)));
    }

    [Fact]
    public void ADashHeldByAWallEndsBeforeIt()
    {
        battle.PutWall();
        string places = Track<MoveWithAccelerationState>(new MoveWithAccelerationStateData { InitialSpeed = 20, Distance = 8 },
            default, new(10, 0));
        Assert.InRange(places.Split(' ').Length, 8, 10);
        Assert.InRange(battle.State.Find(101)!.Position.End.x.ToDouble(), 3, 4);
    }

    public static TheoryData<DirectionMoveStateData, int, int, string> Directions => new()
    {
        { new() { Speed = 20, Duration = 200 }, 0, 0, "1 2 3 4" },
        { new() { Speed = 20, Duration = 40 }, 0, 0, "1" },
        {
            new()
            {
                Speed = 20,
                Duration = 200,
                SpeedByLevel = new() { Values = [20, 40] },
                DurationByLevel = new() { Values = [200, 100] },
            },
            0, 5, "2 4"
        },
        { new() { Speed = 20, Duration = 200 }, 17, 0, "18 19 19.5 19.5" },
        { new() { Speed = 20, Duration = 200, StopsAtEndPoint = true }, 17, 0, "18 19" },
        { new() { Speed = 0, Duration = 200, StopsAtEndPoint = true }, 0, 0, "0" },
    };

    [Theory, MemberData(nameof(Directions))]
    public void ADashInADirectionTakesItsTime(DirectionMoveStateData move, int start, int level, string places) =>
        Assert.Equal(places, Track<DirectionMoveState>(move, new(start, 0), new(19, 0), level));

    [Fact]
    public void ADashThatFollowsItsTargetPointTurnsWithoutTakingLonger()
    {
        uint id = battle.AddCreep(default);
        battle.Start();
        MoveTrack.Begin(battle, id,
            new DirectionMoveStateData { Speed = 20, Duration = 250, FollowsTargetPoint = true }, new(10, 0));
        battle.Step(2);
        ((DirectionMoveState)battle.State.Find(id)!.Machine.Pending!).Context.TargetPosition = new(2, 10);
        Assert.Equal("2,1 2,2 2,3", MoveTrack.Follow<DirectionMoveState>(battle, id));
    }

    [Fact]
    public void APlayerSDashGoesTheWayThatThePlayerSaw()
    {
        var dash = new DirectionMoveStateData { StateType = ObjectStateType.MOVING, Speed = 20, Duration = 100 };
        battle.Put(new ActionData { ActionId = 9, TargetGrid = dash });
        uint hero = battle.AddHero(skills: [new(9, 1)]);
        battle.Start();
        battle.State.Find(hero)!.MoveTo(default);
        battle.Step();
        uint sent = battle.Tag;
        battle.State.Find(hero)!.MoveTo(new(0, 3));
        battle.Step(2);
        battle.Logic.Inbox.Add(new PlayerActionData(battle.Data, 9, hero, 1, 0, new(5, 0), battle.Logic.ServerStep, sent, false));
        Assert.Equal("1,3 2,3", MoveTrack.Follow<DirectionMoveState>(battle, hero));
    }

    [Fact]
    public void ADashThatIsAskedForDuringAnotherGoesOnTheSameWay()
    {
        var dash = new DirectionMoveStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Speed = 20, Duration = 200 };
        battle.Put(new ActionData { ActionId = 9, TargetGrid = dash });
        uint hero = battle.AddHero(skills: [new(9, 1)]);
        battle.Start();
        battle.State.Find(hero)!.MoveTo(default);
        battle.Step();
        battle.Command(hero, 9, position: new(1, 0));
        battle.Step();
        battle.Logic.Inbox.Add(new PlayerActionData(battle.Data, 9, hero, 1, 0, new(FInt.FromParts(1, 500), 0),
            battle.Logic.ServerStep, battle.Tag - 1, false));
        battle.Step(8);
        Assert.Equal("8", MoveTrack.Text(battle.State.Find(hero)!.Position.End));
    }

    public static TheoryData<MoveFacingDirectionStateData, string> FacingMoves => new()
    {
        { new() { Speed = 20, Distance = 3 }, "0,1 0,2 0,3" },
        { new() { Speed = 20, Distance = -3 }, "0,-1 0,-2 0,-3" },
        { new() { Speed = 20, Distance = 0 }, "0" },
        { new() { Speed = 0, Distance = 3 }, "0" },
        { new() { Speed = 20, Distance = 3, DistanceByLevel = new() { Values = [2] } }, "0,1 0,2" },
        { new() { Speed = 20, Distance = 5, HasFixedDuration = true }, "0,1 0,2 0,3 0,4 0,4 0,4 0,4" },
    };

    [Theory, MemberData(nameof(FacingMoves))]
    public void ADashAheadGoesWhereTheMoverLooks(MoveFacingDirectionStateData move, string places)
    {
        uint id = battle.AddCreep(default);
        battle.Start();
        battle.State.Find(id)!.SetFacing(FVector.Up);
        battle.Step();
        MoveTrack.Begin(battle, id, move, new(7, 7));
        Assert.Equal(places, MoveTrack.Follow<MoveFacingDirectionState>(battle, id));
    }

    [Theory]
    [InlineData(400, "1 2 3 4 3 2 1 0")]
    [InlineData(40, "0")]
    public void ARunToAndFroEndsWhereItBegan(uint duration, string places) =>
        Assert.Equal(places, Track<ToAndFroMovementState>(new ToAndFroMovementStateData { Duration = duration, Distance = 4 },
            default, new(9, 0)));

    [Theory]
    [InlineData(150, "3 6 9")]
    [InlineData(40, "9")]
    public void ALeapLandsInTimeHoweverFarItGoes(uint duration, string places) =>
        Assert.Equal(places,
            Track<MoveWithFixTimeState>(new MoveWithFixTimeStateData { Duration = duration }, default, new(9, 0)));

    [Theory]
    [InlineData(false, false, "2 4 6.04,0.81 8.32,3.27")]
    [InlineData(true, false, "2.25 4.5 6.75 9")]
    [InlineData(false, true, "2 2")]
    public void ALeapFollowsItsTargetUnlessItsPlaceIsLocked(bool locksPosition, bool isLost, string places)
    {
        uint id = battle.AddCreep(default), prey = battle.AddHero(new FVector(9, 0));
        battle.Start();
        MoveTrack.Begin(battle, id,
            new MoveWithFixTimeStateData { Duration = 200, LocksTargetPosition = locksPosition }, target: prey);
        battle.Step();
        string first = MoveTrack.Text(battle.State.Find(id)!.Position.End);
        if (isLost) Kill(prey);
        else Walk.Start(battle, prey, new(0, 40));
        Assert.Equal(places, first + " " + MoveTrack.Follow<MoveWithFixTimeState>(battle, id));
    }

    [Theory]
    [InlineData(false, false, "4,1.33 6,2.67 8,4")]
    [InlineData(true, false, "4.5 6.75 9")]
    [InlineData(true, true, "4.5 6.75 9")]
    public void ALeapCanGoOnWhenItsTargetHasFallen(bool locksPosition, bool leavesBattle, string places)
    {
        uint id = battle.AddCreep(default);
        uint prey = leavesBattle ? battle.AddCreep(new FVector(9, 0)) : battle.AddHero(new FVector(9, 0));
        battle.Start();
        var leap = new MoveWithFixTimeStateData
        { Duration = 200, ContinuesToLastTargetPosition = true, LocksTargetPosition = locksPosition };
        MoveTrack.Begin(battle, id, leap, target: prey);
        battle.Step();
        battle.State.Find(prey)!.Position.Set(new(8, 4));
        Kill(prey);
        Assert.Equal(places, MoveTrack.Follow<MoveWithFixTimeState>(battle, id));
    }

    void Kill(uint id) =>
        battle.State.Find<UnitState>(id)!.TakeDamage(battle.State, 5000, new ActionContext(battle.State, PlayerActionData.Empty));

    [Theory]
    [InlineData(100, 0, 0, 9, "0 1 1")]
    [InlineData(40, 0, 0, 9, "0 0")]
    [InlineData(1000, 0, 3, 9, "0 1 2 2")]
    [InlineData(150, 90, 0, 9, "0 0,1 0.25,1.97 0.25,1.97")]
    public void ARunAroundAPointStaysInItsBand(uint duration, int angle, int nearest, int farthest, string places) =>
        Assert.Equal(places, Track<MoveAroundState>(
            new MoveAroundStateData
            {
                Speed = 20,
                Duration = duration,
                OrbitAngle = angle,
                TurnBlend = 1,
                MinDistance = nearest,
                MaxDistance = farthest,
            },
            default, new(4, 0)));

    [Theory]
    [InlineData(0, 0, "3.2")]
    [InlineData(5, 0, "7.2")]
    [InlineData(5, 15, "19.5")]
    public void APlayerSeesWhereADashWillEnd(int level, int from, string end)
    {
        uint id = battle.AddCreep(default);
        battle.Start();
        var dash = new DirectionMoveStateData
        {
            SpeedByLevel = new() { Values = [8, 12] },
            DurationByLevel = new() { Values = [400, 600] },
        };
        Assert.Equal(end, MoveTrack.Text(AimPreview.EndOf(dash, level, battle.State, battle.State.Find(id)!,
            new(from, 0), new(40, 0))));
    }
}

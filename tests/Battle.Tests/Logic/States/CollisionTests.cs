namespace KelGameLogic.Tests;

public class CollisionTests
{
    static readonly FInt ThreeQuarters = FInt.FromParts(0, 750);

    static SkillSetupData[] HitWith(HitBoard board) =>
        [new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = board.Effect("hit") }];

    static DirectionMoveStateData Flight(uint duration = 1000) => new() { Speed = 20, Duration = duration };

    public static TheoryData<bool, bool, int, string> Shots => new()
    {
        // ends with the first hit, hits repeatedly, milliseconds between checks
        { true, false, 0, "2: hit c" },
        { false, false, 0, "2: hit c, 5: hit d, 8: hit e" },
        { false, true, 0, "2: hit c, 3: hit c, 4: hit c, 5: hit d, 6: hit d, 7: hit d, 8: hit e, 9: hit e, 10: hit e" },
        { false, false, 220, "5: hit d, 9: hit e" },
    };

    [Theory, MemberData(nameof(Shots))]
    public void AShotMeetsUnitsInTheirOrder(bool stops, bool repeats, int interval, string hits)
    {
        var board = new HitBoard((0, 3), (0, 6), (0, 9));
        Assert.Equal(hits, board.Shoot(new SelfCollideStateData
        {
            Targets = TargetKind.CreepEnemy,
            Radius = ThreeQuarters,
            Inner = Flight(),
            HitSetups = HitWith(board),
            StopsOnHit = stops,
            HitsRepeatedly = repeats,
            CheckInterval = (uint)interval,
        }, new(0, 15), 12));
    }

    [Fact]
    public void AShotThatArrivesAsItHitsStillExplodes()
    {
        var board = new HitBoard((0, 3));
        var blast = new CircleSkillSetupData
        {
            Radius = 1,
            Targets = TargetKind.CreepEnemy,
            IsCentredOnProjectile = true,
            Effects = board.Effect("blast"),
        };
        Assert.Equal("4: blast c", board.Shoot(new SelfCollideStateData
        {
            Targets = TargetKind.CreepEnemy,
            Radius = ThreeQuarters,
            Inner = Flight(100),
            StopsOnHit = true,
            StateOnHit = new ProjectileIdleStateData { Duration = 100, HoldsPosition = true, EndSetups = [blast] },
        }, new(0, 15), 6));
    }

    [Fact]
    public void APloughHitsWhatIsBeforeIt()
    {
        var board = new HitBoard((0, 5), (1, 5), (3, 5), (0, -1));
        Assert.Equal("1: hit c, 1: hit d", board.Shoot(new SquareSelfCollideStateData
        {
            Targets = TargetKind.CreepEnemy,
            Width = 2,
            Length = 5,
            Inner = Flight(100),
            HitSetups = HitWith(board),
        }, new(0, 15), 6));
    }

    [Fact]
    public void AWaveRunsAheadOfItsOwner()
    {
        var board = new HitBoard((0, 2), (0, 4), (0, 8), (3, 4));
        board.Battle.Step();
        var wave = new SelfCollideWithoutObjectStateData
        {
            StateType = ObjectStateType.UNBREAKABLE_CASTING,
            Targets = TargetKind.CreepEnemy,
            Range = 8,
            Duration = 400,
            Radius = 1,
            Inner = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 400 },
            HitSetups = HitWith(board),
        };
        MoveTrack.Begin(board.Battle, board['h'].Id, wave, new(0, 9));
        Assert.Equal("2: hit c from (0,9), 4: hit d from (0,9), 8: hit e from (0,9)", board.Run(12));
        Assert.Equal(FVector.Zero, board['h'].Position.End);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 3)]
    [InlineData(0, 0)]
    public void AWaveHitsTheGroundThatItsRecordTells(int radius, int depth)
    {
        int[] places = [-3, -1, 1, 3, 5, 7, 9, 11, 13];
        var board = new HitBoard([.. places.Select(static y => (0, y))]);
        board.Battle.Step();
        var stance = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 450 };
        SelfCollideWithoutObjectParentStateData wave = radius > 0
            ? new SelfCollideWithoutObjectStateData
            {
                Radius = radius,
                Range = 8,
                Duration = 400,
                Inner = stance,
                Targets = TargetKind.CreepEnemy,
                HitSetups = HitWith(board),
            }
            : new SelfCollideWithoutObjectRectStateData
            {
                FrontWidth = 1,
                Length = depth,
                Range = 8,
                Duration = 400,
                Inner = stance,
                Targets = TargetKind.CreepEnemy,
                HitSetups = HitWith(board),
            };
        MoveTrack.Begin(board.Battle, board['h'].Id, wave, new(0, 9));

        var hit = board.Run(12).Split(", ").Select(static note => note.Split(' ')[2][0]).Order();
        var told = places.Where(y => y + FInt.Half >= -wave.Behind && y - FInt.Half <= wave.ReachAfter(wave.DurationSteps));
        Assert.Equal(told.Select(y => (char)('c' + places.IndexOf(y))), hit);
    }

    public static TheoryData<int, string> Traps => new()
    {
        // how long a unit must stay, in milliseconds
        { 0, "2: hit c" },
        { 100, "4: hit c" },
        { 2000, "" },
    };

    [Theory, MemberData(nameof(Traps))]
    public void ATrapWaitsForSomebodyWhoStays(int delay, string hits)
    {
        var board = new HitBoard((0, 1), (2, 0));
        Assert.Equal(hits, board.Shoot(new OvertimeCollideStateData
        {
            Targets = TargetKind.CreepEnemy,
            Radius = 2,
            Duration = 1000,
            TriggerDelay = (uint)delay,
            HitSetups = HitWith(board),
        }, new(0, 1), 25));
    }

    [Fact]
    public void ATrapBurstsAroundSomebodyWhoCannotBeAimedAt()
    {
        var board = new HitBoard((0, 4), (0, 8));
        TestModifierData.Add(board['c'], StatusKind.UNTARGETABLE);
        var blast = new CircleSkillSetupData { Radius = 5, Targets = TargetKind.CreepEnemy, Effects = board.Effect("hit") };
        Assert.Equal("2: hit c, 2: hit d", board.Shoot(new OvertimeCollideStateData
        {
            Targets = TargetKind.CreepEnemy,
            Radius = 5,
            Duration = 1000,
            HitSetups = [blast],
        }, new(0, 4), 5));
    }

    public static TheoryData<int, int, int, int, string> Bounces => new()
    {
        // from, aim, places
        { 17, 0, 20, 0, "18 19 20 19 18" },
        { 17, 0, 29, 12, "17.71,0.71 18.41,1.41 19.12,2.12 19.83,2.83" },
        { 0, 0, 0, 9, "0,1 0,2 0,3 0,4 0,4.25 0,3.25" },
    };

    [Theory, MemberData(nameof(Bounces))]
    public void ABallBouncesOffTheBorderAndOffObstacles(int x, int y, int aimX, int aimY, string places)
    {
        var wall = new ObstaclePoints { Points = [new(-3, 5), new(3, 5), new(3, 6), new(-3, 6)] };
        var battle = new TestBattle(level: new LevelData { Id = 1, MapWidth = 40, MapHeight = 40, Obstacles = [wall] });
        uint hero = battle.AddHero(new FVector(x, y));
        battle.Start();
        var ball = new SelfCollideStateData
        {
            Targets = TargetKind.Grid,
            Radius = ThreeQuarters,
            BouncesOffWalls = true,
            StopsOnHit = true,
            Inner = Flight(),
            StateOnHit = Flight(),
        };
        var command = new PlayerActionData(battle.Data, 0, hero, 1, 0, new(aimX, aimY), battle.Tag);
        new ProjectileEffectData { State = ball }.Apply(battle.State, new(battle.State, command));
        Assert.Equal(places, MoveTrack.Follow<ActionStateInstance>(battle, 101, places.Split(' ').Length));
    }

    [Fact]
    public void ThePlayerSeesWhomAChargeWillMeet()
    {
        var board = new HitBoard((0, 5));
        Assert.Equal(new FVector(0, 4), ContactPreview.Find(charge, board.Battle.State, board['h'], new(0, 9)));
        Assert.Null(ContactPreview.Find(charge, board.Battle.State, board['h'], new(0, 3)));
        Assert.Null(ContactPreview.Find(charge, board.Battle.State, board['h'], new(5, 0)));
    }

    /// <summary>As exact as the numbers are, this foe stands a little less than nothing beside the way to him.</summary>
    [Fact]
    public void WhatRoundingLeavesOfAWayIsToldAndDoesNoHarm()
    {
        var board = new HitBoard((0, 5));
        var place = new FVector(FInt.FromRaw(11141), FInt.FromRaw(5439));
        board['c'].Position.Set(place);
        board.Battle.Step();
        using var log = TestLog.Expect();
        var contact = ContactPreview.Find(charge, board.Battle.State, board['h'], place)!.Value;
        Assert.Equal("distanceSqr to the closed target is less than zero.", Assert.Single(log.Lines));
        Assert.InRange(FVector.Distance(contact, place).ToDouble(), 0.99, 1.01);
    }

    static readonly SelfCollideStateData charge = new()
    {
        Targets = TargetKind.CreepEnemy,
        Radius = FInt.Half,
        Inner = new MoveFacingDirectionStateData { Distance = 8 },
    };
}

namespace KelGameLogic.Tests;

public class PushTests
{
    readonly TestBattle battle = new();

    string Follow<TState>(uint id) where TState : StateInstance => MoveTrack.Follow<TState>(battle, id);

    FVector PositionOf(uint id) => battle.State.Find(id)!.Position.End;

    /// <summary>The ids decide whose turn comes first: the hit unit's or the other's.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APushSlowsDownAndStartsAtOnceWhoeverHasTheFirstTurn(bool hitsLater)
    {
        uint first = battle.AddCreep(new(hitsLater ? 0 : 2, 0)), second = battle.AddCreep(new(hitsLater ? 2 : 0, 0));
        uint source = hitsLater ? first : second, target = hitsLater ? second : first;
        battle.Start();
        Hit.Begin(battle, source, target, new PushWithDecelerationEffectData { Duration = 200, PushSpeed = 20 });
        Assert.Equal("3 3.75 4.25 4.5 4.5", Follow<PushWithDecelerationEffect>(target));
        Assert.Equal(FVector.Left, battle.State.Find(target)!.Facing.End);
    }

    [Fact]
    public void APushMovesAUnitThatWalks()
    {
        uint walker = battle.AddCreep(new(2, 0)), source = battle.AddCreep(default);
        battle.Start();
        Walk.Start(battle, walker, new(0, 10));
        battle.Step();
        Hit.Begin(battle, source, walker, new PushWithDecelerationEffectData { PushSpeed = 20 });
        battle.Step();
        Assert.True(PositionOf(walker).x > 2 + FInt.Half);
    }

    /// <summary>Whoever has the first turn.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFoeWhoIsKilledAndPushedInOneStepDies(bool hitsFirst)
    {
        battle.Put(new ActionData { ActionId = 9, TargetSelf = new CreepDeadStateData { StateType = ObjectStateType.DIE } });
        battle.Put(new CreepMstData { Id = 502, Hp = 10, DeathActionId = 9 });
        uint first = battle.AddCreep(default, 502), second = battle.AddCreep(new(2, 0), 502);
        var (source, foe) = hitsFirst ? (first, second) : (second, first);
        battle.Start();
        Hit.Begin(battle, source, foe, new Kick());
        battle.Step(4);
        Assert.Null(battle.State.Find(foe));
    }

    sealed class Kick : SkillEffectData
    {
        public override void Apply(GameState state, in ActionContext context)
        {
            state.Find<UnitState>(context.TargetId)!.TakeDamage(state, 10, context);
            new PushWithDecelerationEffectData { Duration = 200, PushSpeed = 20 }.Apply(state, context);
        }
    }

    public static TheoryData<PullMode, string> Pulls => new()
    {
        { PullMode.ToAimedPoint, "8 7 6 5.5" },
        { PullMode.ToSource, "8 7 6 5 4 3 2 1 0 0" },
        { PullMode.AfterCaster, "8 7 6 5 4 3 2 2" },
    };

    [Theory, MemberData(nameof(Pulls))]
    public void APullLeadsToAPointOrUntilTheTwoTouch(PullMode mode, string places)
    {
        battle.Put(new CreepMstData { Id = 501, CollisionRadius = FInt.Half, Hp = 10 });
        uint source = battle.AddCreep(default), target = battle.AddCreep(new(9, 0));
        battle.Start();
        Hit.Begin(battle, source, target, new PullEffectData { Speed = 20, Mode = mode }, new(5 + FInt.Half, 0));
        battle.State.Find<UnitState>(source)!.CollisionOverride.SetOverride(CollisionFlags.Models, battle.Tag, 50);
        Assert.Equal(places, Follow<PullState>(target));
    }

    /// <summary>In the step in which he is seized he has gone a step already, and is back where he was.</summary>
    [Fact]
    public void APullHoldsAlsoWhoRunsAwayAsFast()
    {
        uint runner = battle.AddCreep(new(5, 0)), source = battle.AddCreep(default);
        battle.Start();
        Walk.Start(battle, runner, new(20, 0));
        Hit.Begin(battle, source, runner, new PullEffectData { Speed = 20, Mode = PullMode.AfterSource });
        Assert.Equal("5 4 3 2 2", Follow<PullState>(runner));
    }

    [Fact]
    public void NobodyIsPulledAgainstAWallForEver()
    {
        battle.PutWall();
        uint source = battle.AddCreep(new(9, 0)), target = battle.AddCreep(default), thrown = battle.AddCreep(new(0, 3));
        battle.Start();
        Hit.Begin(battle, source, target, new PullEffectData { Speed = 20, Mode = PullMode.AfterSource });
        battle.Step(12);
        Assert.IsNotType<PullState>(battle.State.Find(target)!.Running);
        Assert.True(PositionOf(target).x < 4);

        Hit.Begin(battle, thrown, thrown,
            new ThrowToPointData { Speed = 20, Radius = 1, MaxThrows = 1, TargetKinds = TargetKind.Self }, new(9, 3));
        battle.Step(12);
        Assert.IsNotType<ThrowToPointState>(battle.State.Find(thrown)!.Running);
        Assert.True(PositionOf(thrown).x is var x && x > 2 && x < 4);
    }

    [Theory]
    [InlineData(600, "1.8,0.6")]
    [InlineData(1200, "0.5,1.2")]
    public void APusherTakesAlongWhatIsNearItsLine(int aside, string place)
    {
        battle.Put(new CreepMstData { Id = 501, HitRadius = FInt.Half, Hp = 10 });
        uint pusher = battle.AddCreep(default), target = battle.AddCreep(new(FInt.Half, FInt.FromParts(0, aside)));
        battle.Start();
        using var log = TestLog.Expect();
        Hit.Begin(battle, pusher, target, new PushAlongEffectData { Radius = FInt.Half }, way: FVector.Right);
        battle.Step();
        Assert.Equal(place, MoveTrack.Text(PositionOf(target)));
        Assert.Equal(aside == 600 ? 0 : 1, log.Lines.Count);
    }

    [Theory]
    [InlineData(0, 11, false, "3 5 7 9 11")]
    [InlineData(0, 30, false, "3 5 7 9 11 13 15 17 19 19.5")]
    [InlineData(0, 1, true, "3 5 7")]
    [InlineData(8, 1, false, "7 5 3 1")]
    public void AThrowFliesEvenlyAndLandsOnItsPoint(int from, int aim, bool isQuick, string places)
    {
        battle.Put(new ActionData { ActionId = 9, MaxRange = 6 });
        uint thrower = battle.AddCreep(new(from, 0), team: 1), target = battle.AddCreep(new(from + 1, 0));
        battle.Start();
        Hit.Begin(battle, thrower, thrower, throwing, new(aim, 0), isQuick: isQuick);
        Assert.Equal(places, Follow<ThrowToPointState>(target));
    }

    static readonly ThrowToPointData throwing =
        new() { Speed = 40, Radius = 1, MaxThrows = 2, TargetKinds = TargetKind.CreepEnemy };

    /// <summary>Three units stand near the thrower, who weighs 14. F flies, - stays, S is stunned.</summary>
    [Theory]
    [InlineData(14, null, "FF-")]
    [InlineData(15, null, "-F-")]
    [InlineData(10_000, null, "---")]
    [InlineData(14, StatusKind.CC_IMMUNE, "---")]
    [InlineData(15, StatusKind.CC_TO_FLINCH, "SF-")]
    public void TheNearestUnitDecidesAboutTheOthers(uint mass, StatusKind? status, string outcome)
    {
        battle.Put(new GameMstData { Id = 1, ImmovableMass = 10_000, BossFlinch = new StunEffectData { Duration = 500 } });
        battle.Put(new CreepMstData { Id = 502, HitRadius = 1, Mass = mass, Hp = 10 });
        battle.Put(new CreepMstData { Id = 503, HitRadius = 1, Mass = 3, Hp = 10 });
        uint thrower = battle.AddCreep(default, team: 1);
        uint[] others = [battle.AddCreep(new(1, 0), 502), battle.AddCreep(new(0, FInt.FromParts(1, 300)), 503),
            battle.AddCreep(new(-1 - FInt.Half, 0), 503)];
        battle.Start();
        if (status != null) TestModifierData.Add(battle.State.Find<UnitState>(others[0])!, status.Value);
        Hit.Begin(battle, thrower, thrower, throwing, new(9, 0));
        battle.Step(2);
        Assert.Equal(outcome, string.Concat(others.Select(id => battle.State.Find(id)!.Running switch
        {
            ThrowToPointState => 'F',
            StunState => 'S',
            _ => '-',
        })));
    }

    [Theory]
    [InlineData(9_999, null, typeof(PullState))]
    [InlineData(10_000, null, typeof(UnitAiIdleState))]
    [InlineData(14, StatusKind.CC_IMMUNE, typeof(UnitAiIdleState))]
    [InlineData(14, StatusKind.CC_TO_FLINCH, typeof(StunState))]
    public void NotEverybodyCanBePulled(uint mass, StatusKind? status, Type state)
    {
        battle.Put(new GameMstData { Id = 1, ImmovableMass = 10_000, BossFlinch = new StunEffectData { Duration = 500 } });
        battle.Put(new CreepMstData { Id = 502, Mass = mass, Hp = 10 });
        uint source = battle.AddCreep(default), target = battle.AddCreep(new(9, 0), 502);
        battle.Start();
        battle.Step();
        if (status != null) TestModifierData.Add(battle.State.Find<UnitState>(target)!, status.Value);
        Hit.Begin(battle, source, target, new PullEffectData { Speed = 20, Mode = PullMode.ToSource });
        battle.Step(2);
        Assert.Equal(state, battle.State.Find(target)!.Running!.GetType());
    }

    [Theory]
    [InlineData("1", "ssppssssss..")]
    [InlineData("1 3", "sspppp......")]
    public void AStunGoesOnAfterThePushThatCutItUnlessAnotherComes(string pushes, string expected)
    {
        uint source = battle.AddCreep(default), target = battle.AddCreep(new(2, 0));
        battle.Start();
        new StunEffectData { Duration = 500 }.Apply(battle.State, battle.ContextOf(source, target));
        string held = "";
        for (int step = 0; step < 12; step++)
        {
            battle.Step();
            held += battle.State.Find(target)!.Running switch { StunState => 's', PushEffect => 'p', _ => '.' };
            if (pushes.Contains($"{step}"))
                new PushWithDecelerationEffectData { Duration = 100, PushSpeed = 20 }
                    .Apply(battle.State, battle.ContextOf(source, target));
        }
        Assert.Equal(expected, held);
    }

    /// <summary>Whoever has the first turn.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AShorterStunEndsNoLongerOne(bool hitsFirst)
    {
        uint first = battle.AddCreep(default), second = battle.AddCreep(default), third = battle.AddCreep(default);
        uint target = hitsFirst ? third : first;
        battle.Start();
        new StunEffectData { Duration = 500 }.Apply(battle.State, battle.ContextOf(second, target));
        battle.Step();
        Hit.Begin(battle, second, target, new StunEffectData { Duration = 150 });
        battle.Step(9);
        Assert.IsType<StunState>(battle.State.Find(target)!.Running);
    }

    [Theory]
    [InlineData(100, null, "3 3.75 4.25 4.5")]
    [InlineData(50, null, "3 3.75 4.25 4.5")]
    [InlineData(50, StatusKind.CC_IMMUNE, "2 2 2 2")]
    [InlineData(100, StatusKind.CC_IMMUNE, "3 3.75 4.25 4.5")]
    public void APushbackLeavesTheUnitItsState(uint speedPercent, StatusKind? status, string places)
    {
        uint source = battle.AddCreep(default), target = battle.AddCreep(new(2, 0));
        battle.Start();
        if (status != null) TestModifierData.Add(battle.State.Find<UnitState>(target)!, status.Value);
        Hit.Begin(battle, source, target,
            new PushbackNoInterruptEffectData { Milliseconds = 200, Percentage = speedPercent, PushSpeed = 20 });
        Assert.Equal(places, MoveTrack.Follow<UnitAiIdleState>(battle, target, longest: 4));
    }

    [Theory]
    [InlineData(false, 21)]
    [InlineData(true, 0)]
    public void ACollisionSettingLastsItsTime(bool allowDuplicate, int steps)
    {
        uint id = battle.AddCreep(default);
        battle.Start();
        Hit.Begin(battle, id, id, new SetCollisionEffectData
        {
            Duration = 1000,
            CollisionFlag = CollisionFlags.Models,
            AllowDuplicate = allowDuplicate,
        });
        battle.Step();
        int count = 0;
        for (battle.Step(); battle.State.Find<UnitState>(id)!.CollisionOverride.Flags == CollisionFlags.Models; battle.Step())
            count++;
        Assert.Equal(steps, count);
    }
}

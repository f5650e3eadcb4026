namespace KelGameLogic.Tests;

public class ActionStateTests
{
    readonly TestBattle battle = new();
    uint unit, other;

    UnitState Unit => battle.State.Find<UnitState>(unit)!;

    void Begin(ActionStateData state, FVector aim = default, bool atOther = false)
    {
        unit = battle.AddHero(FVector.Zero);
        other = battle.AddCreep(new FVector(6, 0));
        battle.Start();
        MoveTrack.Begin(battle, unit, state, aim, atOther ? other : 0);
    }

    public static TheoryData<int, bool, string> Teleports => new()
    {
        { 40, false, "3,4" },
        { 200, false, "0 0 0 3,4" },
        // Both are half a unit wide.
        { 100, true, "0 5" },
    };

    [Theory, MemberData(nameof(Teleports))]
    public void ATeleportWaitsAndThenJumps(int duration, bool atOther, string places)
    {
        Begin(new TeleportStateData { Duration = (uint)duration }, new(3, 4), atOther);
        Assert.Equal(places, MoveTrack.Follow<TeleportState>(battle, unit));
        Assert.Equal(atOther ? "1" : "0.6,0.8", MoveTrack.Text(Unit.Facing.End.Normalized));
    }

    [Fact]
    public void ASpinTurnsItsUnitAndEndsWithWhatItDoesMeanwhile()
    {
        var board = new HitBoard((0, 2), (-2, 0), (0, -2), (2, 0));
        var blow =
            new FanSkillSetupData { Targets = TargetKind.CreepEnemy, Radius = 3, Angle = 60, Effects = board.Effect("hit") };
        MoveTrack.Begin(board.Battle, board['h'].Id, new RotateStateData
        {
            Duration = 400,
            TickSetups = [blow],
            TickInterval = 100,
            Inner = new CastStateData { Duration = 450, KeepsFacing = true },
        });
        Assert.Equal("1: hit c, 3: hit d, 5: hit e, 7: hit f, 9: hit c", board.Run(12));
        Assert.IsType<UnitIdleState>(board['h'].Running);
    }

    static readonly CastStateData IfTrue = new() { Duration = 1000 }, IfFalse = new() { Duration = 1000 };

    public static TheoryData<ActionStateData, bool?> Branches => new()
    {
        { Has(StatusKind.SILENCE), true },
        { Has(StatusKind.UNTARGETABLE), false },
        { new BoolTriggerActionStateData { Status = StatusKind.UNTARGETABLE, StateIfTrue = IfTrue }, null },
        { Count(1, CompareOperator.GREATER_EQUAL), true },
        { Count(2, CompareOperator.GREATER_EQUAL), false },
        { Count(1, (CompareOperator)7), false },
        { CompareLevel(CompareOperator.GREATER_EQUAL), true },
        { CompareLevel(CompareOperator.GREATER), false },
        { new StopStateData(), null },
    };

    static BoolTriggerActionStateData Has(StatusKind status) =>
        new() { Status = status, StateIfTrue = IfTrue, StateIfFalse = IfFalse };

    static LevelCompareStateData CompareLevel(CompareOperator comparison) =>
        new() { Comparison = comparison, StateIfTrue = IfTrue, StateIfFalse = IfFalse };

    static NoOfUnitsTriggerActionData Count(int number, CompareOperator comparison) => new()
    {
        Radius = 7,
        Number = number,
        Comparison = comparison,
        Targets = TargetKind.CreepEnemy,
        StateIfTrue = IfTrue,
        StateIfFalse = IfFalse,
    };

    [Theory, MemberData(nameof(Branches))]
    public void AnActionCanBranch(ActionStateData branch, bool? holds)
    {
        Begin(branch, atOther: true);
        TestModifierData.Add(Unit, StatusKind.SILENCE);
        battle.Step(2);
        Assert.Equal(holds switch { true => IfTrue, false => IfFalse, null => null }, (Unit.Running as CastState)?.Data);
    }

    [Fact]
    public void TwoUnitsThatStunEachOtherWhenTheyAreCutAreCutOnce()
    {
        var stun = new StunEffectData { Duration = 500 };
        Begin(Explosive(TargetKind.CreepEnemy));
        MoveTrack.Begin(battle, other, Explosive(TargetKind.Hero));
        battle.Step(2);
        stun.Apply(battle.State, battle.ContextOf(other, unit));
        battle.Step();
        Assert.All([unit, other], id => Assert.IsType<StunState>(battle.State.Find(id)!.Running));

        CastStateData Explosive(TargetKind targets) =>
            new()
            {
                Duration = 1000,
                ExitSetups = [new CircleSkillSetupData { Radius = 9, Targets = targets, Effects = [stun] }],
            };
    }

    [Fact]
    public void APlayerSStatesBringHeroesBackAndSwitchAutomaticPlay()
    {
        Begin(new StopStateData());
        Unit.TakeDamage(battle.State, 600, battle.ContextOf(other, unit));
        battle.Step(3);
        MoveTrack.Begin(battle, 1, new PlayerContinueStateData());
        battle.Step();
        Assert.Equal(Unit.Stats.MaxHP, Unit.Hp.CurrentHP);
        battle.Step();
        Assert.Equal(battle.Tag - 1, battle.State.Mission.LevelStartTag);

        MoveTrack.Begin(battle, 1, new ChangeAutoPlayData { IsOn = true });
        battle.Step();
        Assert.True(battle.State.Find<PlayerState>(1)!.IsAutoBattle);
    }

    [Fact]
    public void ACreepCanDieByAnAction()
    {
        battle.Put(new ActionData { ActionId = 9, TargetSelf = new CreepDeadStateData { StateType = ObjectStateType.DIE } });
        battle.Put(new CreepMstData { Id = 502, Hp = 10, DeathActionId = 9 });
        uint creep = battle.AddCreep(FVector.Zero, 502);
        battle.Start();
        battle.State.Find<UnitState>(creep)!.TakeDamage(battle.State, 10, battle.ContextOf(creep, creep));
        battle.Step();
        Assert.IsType<CreepDeathState>(battle.State.Find(creep)!.Running);
        battle.Step();
        Assert.Null(battle.State.Find(creep));
    }

    const uint Call = 8;

    TovikHammerIdleStateData Hammer(HitBoard board) => new()
    {
        Duration = 500,
        PickupRadius = 1,
        TriggerListener = new() { Event = LogicEventType.OnGeneralTrigger, ActionIds = [Call] },
        TriggerSetup = Around(board, "call"),
        EndListener = new() { Event = LogicEventType.OnCastEnd },
        LastSetups = [Around(board, "gone")],
    };

    static CircleSkillSetupData Around(HitBoard board, string effect) =>
        new() { Radius = 2, Targets = TargetKind.CreepEnemy, IsCentredOnProjectile = true, Effects = board.Effect(effect) };

    [Fact]
    public void AThrownWeaponComesBackByItself()
    {
        var board = new HitBoard((0, 1));
        board.Shoot(new TeleportStateData { Duration = 50, NextState = Hammer(board) }, new(0, 5), 1);
        Assert.Equal("11: gone c", board.Run(15));
    }

    [Fact]
    public void AThrownWeaponCanBeCalled()
    {
        var board = new HitBoard((0, 5));
        board.Shoot(new TeleportStateData { Duration = 50, NextState = Hammer(board) }, new(0, 5), 1);
        board.Run(1);
        var call = new ActionContext(board.Battle.State,
            new PlayerActionData(board.Battle.Data, Call, board['h'].Id, 1, 0, FVector.Zero, board.Battle.Tag));
        board.Battle.State.Post(LogicEventType.OnGeneralTrigger, call, 0);
        Assert.Equal("1: call c", board.Run(15));
        board.Battle.State.Post(LogicEventType.OnCastEnd, call, 0);
        Assert.Equal("1: gone c", board.Run(3));
    }

    [Fact]
    public void AProjectileCanStayOnSomebodyUntilSomethingHappens()
    {
        Begin(new StopStateData());
        battle.Step();
        var follow = new ProjectileFollowStateData
        {
            Followed = FollowedObject.Target,
            EndListener = new() { Event = LogicEventType.OnCastEnd },
        };
        new ProjectileEffectData { State = follow }.Apply(battle.State, battle.ContextOf(unit, other));
        battle.Step();
        battle.State.Find(other)!.MoveTo(new(7, 2));
        battle.Step();
        Assert.Equal(new FVector(7, 2), battle.State.Find(102)!.Position.End);
        battle.State.Post(LogicEventType.OnCastEnd, battle.ContextOf(unit, other), 0);
        battle.Step(2);
        Assert.Null(battle.State.Find(102));
    }

    [Theory]
    [InlineData(8, 25)]
    [InlineData(4, 2)]
    public void ABeamLastsAsLongAsItsChannel(int tether, int steps)
    {
        Begin(new WithinRangeStateData { Range = 9, Inner = new CastStateData { Duration = 1000 } }, atOther: true);
        battle.Step();
        new ProjectileEffectData { State = new ProjectileIdleWithHeightData { TetherRange = tether } }.Apply(battle.State,
            battle.ContextOf(unit, other));
        int seen = 0;
        for (battle.Step(); battle.State.Find(102) != null && seen < 25; battle.Step()) seen++;
        Assert.Equal(steps, seen);
    }
}

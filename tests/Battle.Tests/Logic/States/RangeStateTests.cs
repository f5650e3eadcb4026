namespace KelGameLogic.Tests;

public class RangeStateTests
{
    static readonly CastStateData Strike = new() { StateType = ObjectStateType.BREAKABLE_CASTING, Duration = 200 };
    static readonly MoveWithSpeedStateData Approach = new() { StateType = ObjectStateType.MOVING, Speed = 20 };

    static RangeData Band(int min, int max, ActionStateData? state, bool isLast = false) =>
        new() { MinRange = min, MaxRange = max, State = state, IsLast = isLast, WaitsForStateEnd = true };

    public static TheoryData<int, string, bool?> Distances => new()
    {
        { 1, "back", false },
        { 2, "strike", null },
        { 3, "strike", null },
        { 4, "come", true },
        { 9, "come", false },
        { 12, "shoot", null },
        { 20, "", null },
    };

    [Theory, MemberData(nameof(Distances))]
    public void ABandOfDistancesHasItsState(int distance, string name, bool? closer)
    {
        var states = new[] { "back", "strike", "come", "shoot" }.ToDictionary(each => each,
            _ => (ActionStateData)new StopStateData());
        var data = new RangeCheckStateData
        {
            Ranges =
            [
                Band(10, 15, states["shoot"], isLast: true), Band(4, 10, states["come"]),
                Band(2, 4, states["strike"], isLast: true),
                Band(0, 2, states["back"]), Band(0, 30, null),
            ],
        };
        var choice = data.Choose(0, distance * distance, FInt.One);
        Assert.Equal(states.GetValueOrDefault(name), choice.Chosen?.State);
        // The nearer band ends at 4 and the farther one begins at 10.
        Assert.Equal(name == "come" ? true : closer, choice.LeadsCloser);
    }

    readonly TestBattle battle = new();
    uint creep, hero;

    void Begin(ActionStateData state, int distance)
    {
        creep = battle.AddCreep(FVector.Zero);
        hero = battle.AddHero(new FVector(distance, 0));
        battle.Start();
        MoveTrack.Begin(battle, creep, state, target: hero);
        battle.Step();
    }

    StateInstance? Inner => (battle.State.Find(creep)!.Running as WrappingActionState)?.Inner;

    [Fact]
    public void AUnitComesNearAndStrikes()
    {
        Begin(new RangeCheckStateData
        {
            EndsInLastRange = true,
            Ranges = [Band(0, 2, Strike, isLast: true), Band(2, 0, Approach)],
        }, 6);
        Assert.IsType<MoveWithSpeedState>(Inner);
        battle.Step(5);
        Assert.IsType<CastState>(battle.State.Find(creep)!.Running);
        Assert.InRange(battle.State.Find(creep)!.Position.End.x.ToDouble(), 4, 5);
        battle.Step(5);
        Assert.IsType<UnitIdleState>(battle.State.Find(creep)!.Running);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(200, false)]
    public void AUnitGivesUpWhenItsTimeIsOver(uint timeout, bool goesOn)
    {
        Begin(new RangeCheckStateData { Timeout = timeout, Ranges = [Band(0, 0, Approach)] }, 18);
        battle.Step(6);
        Assert.Equal(goesOn, battle.State.Find(creep)!.Running is RangeCheckState);
    }

    [Fact]
    public void ATargetThatFellIsStillSoughtWhereItWas()
    {
        Begin(new RangeCheckStateData { Ranges = [Band(0, 0, Approach)] }, 18);
        battle.State.Find<UnitState>(hero)!.TakeDamage(battle.State, 5000, battle.ContextOf(creep, hero));
        battle.Step(2);
        ref var context = ref ((RangeCheckState)battle.State.Find(creep)!.Running!).Context;
        Assert.Equal((0u, new FVector(18, 0)), (context.TargetId, context.TargetPosition));
    }

    [Fact]
    public void AChannelIsAimedAtWhomItCanHurt()
    {
        Begin(Strike, 3);
        var channel = new WithinRangeStateData { Targets = TargetKind.Hero };
        EntityState source = battle.State.Find(creep)!, target = battle.State.Find(hero)!;
        Assert.True(channel.IsValidTarget(source, target, source));
        Assert.False(channel.IsValidTarget(source, source, source));
        battle.State.Find<UnitState>(hero)!.TakeDamage(battle.State, 5000, battle.ContextOf(creep, hero));
        battle.Step();
        Assert.False(channel.IsValidTarget(source, battle.State.Find(hero), source));
    }

    [Theory]
    [InlineData(5, "1: hit c, 4: hit c, 7: hit c")]
    [InlineData(4, "")]
    public void AChannelWorksWhileItsTargetIsNear(int range, string hits)
    {
        var board = new HitBoard((0, 5));
        MoveTrack.Begin(board.Battle, board['h'].Id, new WithinRangeStateData
        {
            Range = range,
            Inner = Strike,
            TickInterval = 150,
            TickSetups = [new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = board.Effect("hit") }],
            StateOutOfRange = Strike,
        }, target: board['c'].Id);
        Assert.Equal(hits, board.Run(8));
        bool holds = board['h'].Running is WithinRangeState;
        Assert.Equal(range == 5, holds);
        if (!holds) return;
        board['c'].MoveTo(new(0, 6));
        board.Run(3);
        Assert.IsType<CastState>(board['h'].Running);
    }
}

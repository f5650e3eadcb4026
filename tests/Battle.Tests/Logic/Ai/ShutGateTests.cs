namespace KelGameLogic.Tests;

/// <summary>A foe stands near behind a wall, whose only gap can be shut, and another one far on the hero's side.</summary>
public class ShutGateTests
{
    const uint Graph = 1, Hero = 102, Near = 101, Far = 102;

    readonly TestBattle battle = new();

    static ObstaclePoints Gate(int toggle) =>
        new() { InitialToggle = toggle, Points = [new(0, 6), new(1, 6), new(1, 10), new(0, 10)] };

    UnitState Start(int toggle, AINodeData thought)
    {
        battle.Put(UnitPathTests.WalledLevel(obstacles: Gate(toggle)));
        battle.Put(new HeroMstData
        {
            Id = Hero,
            AiId = Graph,
            CollisionRadius = FInt.Half,
            HpGrowth = new() { BaseValue = 1000 },
        });
        battle.PutGraph(Graph, [thought]);
        uint hero = battle.AddHero(new(-4, 0), Hero);
        battle.AddCreep(new(3, 0));
        battle.AddCreep(new(-4, -9), ai: Graph);
        battle.Start();
        battle.State.Find<PlayerState>(1)!.IsAutoBattle = true;
        battle.Step();
        return battle.State.Find<UnitState>(hero)!;
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AutoPlayTurnsToThoseToWhomAWayLeads(bool isPutUpByHero)
    {
        var hero = Start(isPutUpByHero ? 1 : 0, new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = 30 });
        if (isPutUpByHero)
        {
            Assert.Equal(Near, hero.Ai!.TargetID);
            var wall = new ObstacleEffectData { ScaleX = 2, ScaleY = 6, Duration = 200 };
            var place = new ActionContext { Command = PlayerActionData.Empty, TargetPosition = new(FInt.Half, 8) };
            battle.State.AddObject(new ObstacleEntity(hero.Entity, battle.State.NextObjectId(), wall, place));
            battle.Step(3);
        }
        Assert.Equal(Far, battle.State.Find<UnitState>(hero.Id)!.Ai!.TargetID);

        battle.State.Mission.ToggleObstacle(0, 1);
        battle.Step(6);
        Assert.Equal(Near, battle.State.Find<UnitState>(hero.Id)!.Ai!.TargetID);
    }

    /// <summary>Two of its pieces lie over the same cells.</summary>
    [Fact]
    public void AWallOfSeveralPiecesOpensAllItsCellsAgain()
    {
        var hero = Start(1, new TargetRandPositionData { Id = 1 });
        uint wall = battle.State.NextObjectId();
        var place = new ActionContext { Command = PlayerActionData.Empty, TargetPosition = new(-4, FInt.Half) };
        battle.State.AddObject(new ObstacleEntity(hero.Entity, wall, new() { Shape = 1, ScaleX = 10, ScaleY = 10, Duration = 200 }, place));
        battle.Step(3);
        Assert.NotEmpty(ClosedCells());
        battle.Step(6);
        Assert.Empty(ClosedCells());

        List<MapNode> ClosedCells() => battle.Logic.Pathfinder.NodesBlockedBy($"wall {wall}", battle.State.Mission.Level.Grid!);
    }

    [Theory]
    [InlineData(2, 5)]
    [InlineData(-2.5, 3)]
    [InlineData(20, 9.5)]
    public void WhoeverIsCalledComesToTheTargetAndNeverIntoAWall(double offset, double place)
    {
        var hero = Start(0, new EmptyActionNodeData { Id = 1 });
        var call = new SpawnCreepData { Creeps = [new() { CreepId = 501, GroupId = 3, Position = new(FInt.FromDouble(offset), 0) }] };
        call.Apply(battle.State, battle.ContextOf(hero.Id, target: Near));
        battle.Step();
        var called = battle.State.Objects.ToArray().OfType<CreepState>().Single(creep => creep.GroupId == 3);
        Assert.Equal(new FVector(FInt.FromDouble(place), 0), called.Position.Start);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void NobodyHidesBehindAShutGate(bool hasHeroFallen)
    {
        var hero = Start(0, new TargetRandPositionData { Id = 1 });
        if (hasHeroFallen) hero.TakeDamage(battle.State, 5000, battle.ContextOf(Far, hero.Id));
        battle.Step(2);
        for (int i = 0; i < 30; i++)
        {
            battle.Step();
            Assert.True(battle.State.Find<UnitState>(Far)!.Ai!.TargetPos.x < 0);
        }
    }
}

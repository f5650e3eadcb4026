namespace KelGameLogic.Tests;

/// <summary>The condition under test decides whether the wall of the level opens.</summary>
public class LevelScriptTests
{
    static TestBattle Play(params AINodeData[] script)
    {
        AINodeData[] nodes = [.. script, new LevelObstacleToggleData { Id = 90, ObstacleIndex = 0, Toggle = 1 }];
        var battle = new TestBattle(level: new LevelData
        {
            Id = 1,
            MapWidth = 40,
            MapHeight = 40,
            EntryNodeId = 1,
            Obstacles = [new() { Points = [new(9, 9), new(12, 9), new(12, 12)] }],
            LogicAreas = [new() { Points = [new(-2, 4), new(2, 4), new(2, 6), new(-2, 6)] }],
            Nodes = TestGraph.Table(nodes),
        });
        battle.AddHero(new FVector(0, 0));
        return battle.Start();
    }

    static bool IsOpen(TestBattle battle) => !battle.State.Mission.IsObstacleStanding(0);

    [Fact]
    public void AWaveFollowsWhenTheOneBeforeIsGone()
    {
        CreepSpawnData[] wave =
            [.. new[] { 0, 3 }.Select(x => new CreepSpawnData { CreepId = 501, GroupId = 1, Position = new(x, 5) })];
        var battle = Play(
            new SpawnCreepNodeData { Id = 1, Creeps = wave, NextNodeId = 2 },
            new UnitLeftTriggerData { Id = 2, PositiveNodeId = 3 },
            new SpawnCreepNodeData { Id = 3, Creeps = wave, NextNodeId = 4 },
            new UnitKilledTriggerData { Id = 4, GroupId = 1, PositiveNodeId = 90 });
        uint seen = 0;
        for (int i = 0; i < 2; i++)
        {
            Assert.False(IsOpen(battle));
            battle.Step(3);
            Assert.Equal(seen += 2, (uint)battle.State.Mission.Spawned.CountOf(1));
            foreach (var creep in battle.State.Objects.ToArray().OfType<CreepState>()) creep.Ended = true;
            battle.Step(2);
        }
        Assert.True(IsOpen(battle));
    }

    [Theory]
    [InlineData(0, 3, false)]
    [InlineData(0, 4, true)]
    [InlineData(5, 5, false)]
    public void AnAreaIsReachedWhenTheHeroTouchesIt(int x, int y, bool isReached)
    {
        var battle = Play(new ZoneEnterTriggerData { Id = 1, Kind = TargetKind.Hero, PositiveNodeId = 90 });
        battle.State.Find(5)!.Position.Set(new FVector(x, y));
        battle.Step();
        Assert.Equal((isReached, !isReached), (IsOpen(battle), battle.State.Mission.GoFlag));
    }

    [Fact]
    public void SkillsThatCallCreepsPutOffTheEndOfTheirGroup()
    {
        var spawn = new CreepSpawnData { CreepId = 501, GroupId = 1, Position = new(0, 5) };
        var battle = Play(
            new SpawnCreepNodeData { Id = 1, Creeps = [spawn], NextNodeId = 2 },
            new UnitKilledTriggerData { Id = 2, GroupId = 1, PositiveNodeId = 90 });
        battle.State.Mission.Spawned.AnnounceSummoned(1);
        foreach (var creep in battle.State.Objects.ToArray().OfType<CreepState>()) creep.Ended = true;
        battle.Step(3);
        Assert.False(IsOpen(battle));

        spawn.Spawn(battle.State, battle.Logic.Mission, battle.State.Mission.Level);
        battle.Step(2);
        foreach (var creep in battle.State.Objects.ToArray().OfType<CreepState>()) creep.Ended = true;
        battle.Step(2);
        Assert.True(IsOpen(battle));
    }
}

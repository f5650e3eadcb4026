namespace KelGameLogic.Tests;

public class GroundObjectTests
{
    readonly EffectBattle battle =
        new(new() { Id = 101, HitRadius = FInt.Half, CollisionRadius = FInt.Half, HpGrowth = new() { BaseValue = 1000 } });

    [Fact]
    public void AnObstacleBlocksTheWayAndGoes()
    {
        var wall = new ObstacleEffectData { ScaleX = 6, ScaleY = 2, Duration = 1000 };
        battle.Apply(wall, target: 0);
        battle.Step();
        MoveTrack.Begin(battle.Battle, battle.HeroId, new DirectionMoveStateData { Speed = 10, Duration = 3000 }, new(0, 15));
        battle.Step(10);
        Assert.InRange(battle.Hero.Position.End.y.ToDouble(), -2.01, -1.4);
        battle.Step(8);
        Assert.Equal(4, battle.State.PlacedObstacles.Values[0].Edges.Length);
        battle.Step(2);
        Assert.Equal(0, battle.State.PlacedObstacles.Count);
        battle.Step(10);
        Assert.InRange(battle.Hero.Position.End.y.ToDouble(), 1, 10);
    }

    [Fact]
    public void AnObstacleWithoutAShapeIsRefused()
    {
        using var log = TestLog.Expect();
        battle.Apply(new ObstacleEffectData { Shape = 9, Duration = 1000 });
        battle.Step();
        Assert.Equal(["there is no obstacle of type 9"], log.Lines);
        Assert.Equal(0, battle.State.PlacedObstacles.Count);
    }

    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, 3)]
    public void AWarningStaysWhileItsCasterCanAct(bool isHeld, int steps)
    {
        battle.Apply(new IndicatorEffectData { Setup = new CircleSkillSetupData() });
        int seen = 0;
        for (battle.Step(); seen < 50 && battle.State.Objects.ToArray().OfType<IndicatorEntityState>().Any(); battle.Step())
            if (++seen == 2 && isHeld)
                battle.Apply(new StunEffectData { Duration = 1000 }, target: battle.HeroId, source: battle.CreepId);
        Assert.Equal(steps, seen);
    }

    [Theory]
    [InlineData(0, 0, 10u)]
    [InlineData(16, 0, 5u)]
    public void AWarningTellsHowLongTheSkillTakes(int speed, int appearing, uint steps)
    {
        battle.Apply(new IndicatorEffectData
        {
            Setup = new CircleSkillSetupData(),
            TravelSpeed = speed,
            AppearTime = (uint)appearing,
            FillTime = 500,
        });
        battle.Step();
        var mark = battle.State.Objects.ToArray().OfType<IndicatorEntityState>().Single();
        Assert.Equal(steps, ((IndicatorState)mark.Running!).DurationSteps);
    }

    [Fact]
    public void CalledCreepsFightForTheirCaller()
    {
        var call = new SpawnCreepData
        {
            Creeps = [new() { CreepId = 501, GroupId = 3, Position = new(1, 0) }, new() { CreepId = 501, GroupId = 3 }],
        };
        battle.Apply(call);
        battle.Step(2);
        var called = battle.State.Objects.ToArray().OfType<CreepState>().Where(creep => creep.GroupId == 3).ToArray();
        Assert.Equal(2, called.Length);
        Assert.All(called, creep => Assert.Equal(battle.Hero.TeamId, creep.TeamId));
        Assert.Equal((2, 2), (battle.State.Mission.ExpectedCreeps(3), battle.State.Mission.Spawned.CountOf(3)));
    }

    static SingleTargetSkillSetupData Plague(HitBoard board) => new()
    {
        Targets = TargetKind.CreepEnemy,
        Effects =
        [
            new SpreadEffectData
            {
                Radius = 2,
                Duration = 200,
                Targets = TargetKind.CreepFriend,
                InnerEffect = board.Effect("ill")[0],
                EndEffect = board.Effect("end")[0],
            },
        ],
    };

    [Fact]
    public void AContagionTakesEverybodyOnceAndEndsOnThoseWhoGaveItToNobody()
    {
        var board = new HitBoard((0, 3), (0, 5), (0, 7), (9, 9));
        Assert.Equal("ill c, ill d, ill e; 4: end e", board.Hit(Plague(board), 'c') + "; " + board.Run(10));
    }

    [Fact]
    public void AContagionDoesNotComeBackFromSomebodyWhoGotItLater()
    {
        var board = new HitBoard((0, 3), (9, 9));
        board.Hit(Plague(board), 'c');
        board.Run(1);
        board['d'].MoveTo(new(0, 5));
        Assert.Equal("2: ill d, 6: end d", board.Run(20));
        Assert.Equal("ill c, ill d", board.Hit(Plague(board), 'c'));
    }
}

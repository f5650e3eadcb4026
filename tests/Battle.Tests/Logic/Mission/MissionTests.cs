using static KelGameLogic.ObjectStateType;

namespace KelGameLogic.Tests;

/// <summary>
/// Two levels. Each brings in a foe and is won when it is gone, lost when no hero is left or its time is up. Where the first one
/// begins, the second one has a wall between the heroes and their places.
/// </summary>
public class MissionTests
{
    const uint Victory = 90, Defeat = 91;

    readonly TestBattle battle = new(level: Level(1)) { PlaysIntroduction = true };
    readonly uint[] heroes;

    public MissionTests()
    {
        battle.Put(Level(2));
        battle.Put(new MissionData { Id = 1, LevelIds = [1, 2] });
        heroes = [battle.AddHero(), battle.AddHero(), battle.AddHero()];
    }

    /// <param name="timeOut">What follows when its time is up.</param>
    internal static LevelData Level(uint id, uint timeOut = Defeat) => new()
    {
        Id = id,
        MapWidth = 20,
        MapHeight = 20,
        PreparationDuration = 500,
        Duration = 5000,
        FinishDuration = 250,
        TransitDelay = 250,
        HeroStartPositions = [new(0, id == 1 ? -4 : -7)],
        Obstacles = id == 1 ? [] : [new ObstaclePoints { Points = [new(-3, -6), new(3, -6), new(3, -5), new(-3, -5)] }],
        EntryNodeId = 1,
        FinishConditionId = 2,
        Nodes = TestGraph.Table(
        [
            new SpawnCreepNodeData
            {
                Id = 1,
                Creeps = [new CreepSpawnData { CreepId = 501, GroupId = id, Position = new(0, 5) }],
                NextNodeId = 9,
            },
            new AllHeroDieTriggerNode { Id = 2, PositiveNodeId = Defeat, NegativeNodeId = 3 },
            new LevelTimeOutTriggerData { Id = 3, PositiveNodeId = timeOut, NegativeNodeId = 4 },
            new UnitKilledTriggerData { Id = 4, GroupId = id, PositiveNodeId = Victory },
            new EmptyActionNodeData { Id = 9 },
            new MissionEndData { Id = Victory, Result = 1 },
            new MissionEndData { Id = Defeat, Result = 2 },
        ]),
    };

    MissionState Mission => battle.State.Mission;
    HeroState Hero(int index) => battle.State.Find<HeroState>(heroes[index])!;
    PlayerState Player => battle.State.Find<PlayerState>(1)!;

    void Hurt(UnitState unit) => unit.TakeDamage(battle.State, 9999, battle.ContextOf(heroes[0], unit.Id));

    uint StepUntil(Func<bool> isSo)
    {
        for (int i = 0; i < 300 && !isSo(); i++) battle.Step();
        Assert.True(isSo());
        return battle.Tag;
    }

    void KillFoe()
    {
        StepUntil(() => Mission.IsLevelRunning && battle.State.Objects.ToArray().OfType<CreepState>().Any());
        Hurt(battle.State.Objects.ToArray().OfType<CreepState>().Single());
    }

    [Fact]
    public void AMissionLeadsThroughItsLevelsToAStarForEachHeroAlive()
    {
        battle.Start();
        Assert.Equal((INTRODUCTION, false), (Mission.RunningType, Mission.IsLevelRunning));
        Assert.Equal(11u, StepUntil(() => Mission.IsLevelRunning));
        battle.Step();
        Assert.Equal((new FVector(0, -4), IDLE), (Hero(0).Position.End, Hero(0).RunningType));

        KillFoe();
        StepUntil(() => Mission.RunningType == STAGE_FINISH);
        StepUntil(() => Hero(0).RunningType == STAGE_TRANSITION);
        Assert.Equal(0, Mission.LevelIndex);
        StepUntil(() => Mission.LevelIndex == 1);
        Assert.Equal((2u, 0, true), (Mission.Level.Id, Mission.Spawned.CountOf(1), Mission.IsLastLevel));

        StepUntil(() => Mission.IsLevelRunning);
        Assert.Equal(new FVector(0, -7), Hero(0).Position.End);
        Hurt(Hero(0));
        KillFoe();
        StepUntil(() => !battle.Logic.IsRunning);
        Assert.Equal((LogicResult.LOGIC_RESULT_2_STAR, BattleOutcome.STARS_2), (battle.Logic.Result, battle.Logic.Outcome));
    }

    [Theory]
    [InlineData(0, LogicResult.LOGIC_RESULT_FAILED, BattleOutcome.TIME_OUT)]
    [InlineData(5, LogicResult.LOGIC_RESULT_1_STAR, BattleOutcome.STARS_1)]
    public void OnlyWhoHasSeenTheVictoryKeepsItWhenAllFallAfterIt(int steps, LogicResult result, BattleOutcome outcome)
    {
        battle.Put(new MissionData { Id = 1, LevelIds = [1] });
        battle.Start();
        StepUntil(() => Mission.IsLevelRunning);
        Mission.FinishLevel(battle.State, hasFailed: false);
        battle.Step(steps);
        for (int i = 0; i < heroes.Length; i++) Hurt(Hero(i));
        StepUntil(() => !battle.Logic.IsRunning);
        Assert.Equal((result, outcome), (battle.Logic.Result, battle.Logic.Outcome));
    }

    [Fact]
    public void TimeRunsOut()
    {
        battle.Start();
        uint start = StepUntil(() => Mission.IsLevelRunning);
        Assert.Equal(start + 100, StepUntil(() => Mission.RunningType == STAGE_FINISH));
        StepUntil(() => !battle.Logic.IsRunning);
        Assert.Equal((LogicResult.LOGIC_RESULT_FAILED, BattleOutcome.TIME_OUT), (battle.Logic.Result, battle.Logic.Outcome));
    }

    /// <summary>But who wins by holding out needn't begin anew.</summary>
    [Theory]
    [InlineData(Defeat, 100)]
    [InlineData(Victory, 1)]
    public void WhoGoesOnInTheLastMomentHasAllTheTimeAgain(uint timeOut, uint left)
    {
        const uint GoOn = 7, Time = 100;
        battle.Put(Level(1, timeOut));
        battle.Put(new ActionData { ActionId = GoOn, TargetAnywhere = new PlayerContinueStateData() });
        battle.Start();
        uint last = StepUntil(() => Mission.IsLevelRunning) + Time - 1;
        battle.Command(1, GoOn, tag: last);
        Assert.Equal(last + left, StepUntil(() => Mission.RunningType == STAGE_FINISH));
    }

    [Fact]
    public void WhenAllHeroesAreDownThePlayerGoesOnOrGivesUp()
    {
        battle.Start();
        StepUntil(() => Mission.IsLevelRunning);
        for (int i = 0; i < heroes.Length; i++)
        {
            Assert.Equal(heroes[i], Player.SelectedHeroId);
            Hurt(Hero(i));
            battle.Step(3);
        }
        Assert.True(Player.HasNoMoreHero);
        battle.Step(20);
        Assert.True(Mission.IsLevelRunning);

        Hero(2).RestoreFull(resetActions: false);
        battle.Step(2);
        Assert.Equal((false, IDLE), (Player.HasNoMoreHero, Hero(2).RunningType));

        Hurt(Hero(2));
        battle.Step(2);
        Player.WillNotContinue = true;
        StepUntil(() => !battle.Logic.IsRunning);
        Assert.Equal(BattleOutcome.FAIL, battle.Logic.Outcome);
    }

    [Fact]
    public void AMissionComputedAgainIsTheSame()
    {
        battle.Logic.HashLogging = true;
        battle.Start();
        StepUntil(() => Mission.IsLevelRunning);
        KillFoe();
        uint tag = StepUntil(() => Mission.LevelIndex == 1);
        battle.Step(15);
        string first = battle.Logic.DigestOf(battle.Tag)!.Json;

        battle.Command(heroes[0], 77, tag: tag - 3);
        battle.Logic.StepTo(battle.Tag);
        Assert.Equal(first, battle.Logic.DigestOf(battle.Tag)!.Json);
    }
}

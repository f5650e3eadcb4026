using KelGameLogic;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Tests;

/// <summary>Missions ask for what they tell, and whoever does it wins.</summary>
public class MissionGoalTests
{
    const uint LeftDoor = 2, RightDoor = 3, Bridge = 4, Moth = 504;

    static readonly Lazy<BattleData> content = new(() => new(BattleTable.BuildAll(Path.Combine(GameContent.Folder, "battle"))));

    static GameLogicFacade Begin(uint mission)
    {
        var battle = new GameLogicFacade(content.Value.Records);
        battle.StartBattle(new()
        {
            MissionID = mission,
            PlayerInfoDataList = [new() { PlayerID = 1, HeroList = [new() { HeroID = 101, HeroLevel = 60 }] }],
        }, snapshotCount: 4);
        while (!battle.Current.Mission.IsLevelRunning) Step(battle);
        return battle;
    }

    /// <summary>The hero is unhurt after it.</summary>
    static void Step(GameLogicFacade battle, int steps = 1)
    {
        for (int i = 0; i < steps && battle.IsRunning; i++)
        {
            battle.StepTo(battle.ServerStep++);
            HeroOf(battle).Hp.CurrentHP = HeroOf(battle).Stats.MaxHP;
        }
    }

    static HeroState HeroOf(GameLogicFacade battle) => battle.Current.Find<HeroState>(battle.Heroes[0].Id)!;

    static IEnumerable<CreepState> CreepsOf(GameLogicFacade battle) => battle.Current.Objects.ToArray().OfType<CreepState>();

    static void Kill(GameLogicFacade battle, Func<CreepState, bool> whom)
    {
        foreach (var creep in CreepsOf(battle))
            if (!creep.IsDead && whom(creep))
                creep.TakeDamage(battle.Current, uint.MaxValue, new ActionContext(battle.Current, PlayerActionData.Empty));
    }

    /// <summary>Nobody has to go back for those behind the other door.</summary>
    [Theory]
    [InlineData(1109, LeftDoor)]
    [InlineData(1109, RightDoor)]
    [InlineData(2307, LeftDoor)]
    [InlineData(2307, RightDoor)]
    public void WhoGoesThroughOneDoorCanClearTheBridge(uint mission, uint door)
    {
        var battle = Begin(mission);
        while (battle.IsRunning)
        {
            Step(battle);
            Kill(battle, foe => foe.GroupId == door || foe.GroupId == Bridge);
        }
        Assert.Equal(BattleOutcome.STARS_1, battle.Outcome);
    }

    /// <summary>Some heroes pass over shut gates.</summary>
    [Fact]
    public void WhoGlidesToTheUpperGateStillHasToFight()
    {
        var battle = Begin(1107);
        HeroOf(battle).JumpTo(new(0, 13));
        Step(battle, 20);
        Assert.True(battle.Current.Mission.IsLevelRunning);
        while (battle.IsRunning)
        {
            Step(battle);
            Kill(battle, static _ => true);
            // Waves come when he is where they are.
            HeroOf(battle).JumpTo(new(0, HeroOf(battle).Position.End.y > 12 ? 9 : 13));
        }
        Assert.Equal(BattleOutcome.STARS_1, battle.Outcome);
    }

    /// <summary>Else he could strike from there and not be struck, and the next hero would be shut in if he fell.</summary>
    [Theory]
    [InlineData(1107, 2, 0)]
    [InlineData(1107, 9, 1)]
    [InlineData(1107, 13, 1)]
    [InlineData(1107, 13, 2)]
    [InlineData(1109, 10, 1)]
    public void AGateOpensToWhoeverIsBehindIt(uint mission, int y, int gate)
    {
        var battle = Begin(mission);
        Assert.True(battle.Current.Mission.IsObstacleStanding(gate));
        HeroOf(battle).JumpTo(new(3, y));
        Step(battle, 3);
        Assert.False(battle.Current.Mission.IsObstacleStanding(gate));
    }

    /// <summary>Some heroes strike from farther away than a guard sees.</summary>
    [Theory]
    [InlineData(1109, 501)]
    [InlineData(1109, 503)]
    [InlineData(1191, 511)]
    public void WhoStandsGuardComesOnceHeIsStruck(uint mission, uint guard)
    {
        var battle = Begin(mission);
        Step(battle, 20);
        var foe = CreepsOf(battle).First(creep => creep.Entity.Model.Id == guard);
        var post = foe.Position.End;
        foe.TakeDamage(battle.Current, foe.Stats.MaxHP / 50, new ActionContext(battle.Current, PlayerActionData.Empty));
        Step(battle, 20);
        Assert.NotEqual(post, battle.Current.Find(foe.Id)!.Position.End);
    }

    /// <summary>Lamps call them when they are lit.</summary>
    [Theory]
    [InlineData(2202)]
    [InlineData(4310)]
    public void NoMothComesOnceALevelIsWon(uint mission)
    {
        var battle = Begin(mission);
        battle.Current.Mission.FinishLevel(battle.Current, hasFailed: false);
        for (int i = 0; i < 40; i++)
        {
            Step(battle);
            Assert.DoesNotContain(CreepsOf(battle), static creep => creep.IsNewlySpawned && creep.Entity.Model.Id == Moth);
        }
    }

    [Fact]
    public void OldPebbleSeesThatHeIsSaved()
    {
        var battle = Begin(1106);
        Step(battle, 5);
        battle.Current.Mission.FinishLevel(battle.Current, hasFailed: false);
        Step(battle, 40);
        Assert.False(Assert.Single(CreepsOf(battle)).IsDead);
    }

    /// <summary>Four are left of those before when it is time for them, one too many.</summary>
    [Fact]
    public void TheNextFoesInDustLightComeAsSoonAsThereIsRoom()
    {
        var battle = Begin(2202);
        Step(battle, 300);
        var foes = CreepsOf(battle).ToArray();
        foes[^1].Ended = true;
        Step(battle, 20);
        Assert.True(CreepsOf(battle).Count() > foes.Length);
    }

    [Fact]
    public void WhoGetsUpBesideOldPebbleKeepsTheTimeHeHeldOut()
    {
        var battle = Begin(1106);
        uint start = battle.Current.Mission.LevelStartTag;
        Step(battle, 20);
        battle.Inbox.Add(new(content.Value.Records, battle.GameData.ContinueActionId, 1, 1, 0, default, battle.ServerStep));
        Step(battle);
        Assert.Equal(start, battle.Current.Mission.LevelStartTag);
    }

    /// <summary>Each wave comes when few foes are left of the one before.</summary>
    [Fact]
    public void WhomHeroesCallHoldsUpNoWave()
    {
        var records = content.Value.Records;
        var called = records.TableOf(typeof(ActionData))!.Records.Cast<ActionData>()
            .SelectMany(action => action.Descendants.OfType<SpawnCreepData>()).SelectMany(spawn => spawn.Creeps)
            .Where(creep => creep.SpawnType == TargetKind.CreepFriend).Select(creep => creep.GroupId).ToHashSet();
        var waits = records.TableOf(typeof(LevelData))!.Records.Cast<LevelData>()
            .SelectMany(level => level.Nodes.Values).OfType<UnitLeftTriggerData>();
        Assert.All(waits, wait => Assert.Empty(called.Except(wait.ExcludedGroups)));
    }
}

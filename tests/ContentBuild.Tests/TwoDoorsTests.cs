using KelGameLogic;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Tests;

public class TwoDoorsTests
{
    const uint LeftDoor = 2, RightDoor = 3, Bridge = 4;

    static readonly Lazy<BattleData> content = new(() => new(BattleTable.BuildAll(Path.Combine(GameContent.Folder, "battle"))));

    /// <summary>Nobody has to go back for those behind the other door.</summary>
    [Theory]
    [InlineData(1109, LeftDoor)]
    [InlineData(1109, RightDoor)]
    [InlineData(2307, LeftDoor)]
    [InlineData(2307, RightDoor)]
    public void WhoGoesThroughOneDoorCanClearTheBridge(uint mission, uint door)
    {
        var battle = new GameLogicFacade(content.Value.Records);
        battle.StartBattle(new()
        {
            MissionID = mission,
            PlayerInfoDataList = [new() { PlayerID = 1, HeroList = [new() { HeroID = 101, HeroLevel = 60 }] }],
        }, snapshotCount: 4);
        while (battle.IsRunning)
        {
            battle.StepTo(battle.ServerStep++);
            var state = battle.Current;
            var hero = state.Find<HeroState>(battle.Heroes[0].Id)!;
            hero.Hp.CurrentHP = hero.Stats.MaxHP;
            foreach (var item in state.Objects)
                if (item is CreepState { IsDead: false } foe && (foe.GroupId == door || foe.GroupId == Bridge))
                    foe.TakeDamage(state, uint.MaxValue, new ActionContext(state, PlayerActionData.Empty));
        }
        Assert.Equal(BattleOutcome.STARS_1, battle.Outcome);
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

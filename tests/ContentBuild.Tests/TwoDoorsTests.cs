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
}

namespace KelGameLogic.Tests;

public class CreepSpawnCounterTests
{
    readonly TestBattle battle = new TestBattle().Start();

    void Spawn(uint groupId) => battle.State.AddObject(
        new CreepEntity(battle.Logic, battle.Data.GetData<CreepMstData>(501)!, battle.State.NextObjectId(), 0, 2)
        {
            GroupId = groupId,
        });

    [Fact]
    public void EveryCreepCountsOnceAlsoAfterItHasGone()
    {
        Spawn(7);
        Spawn(7);
        battle.Step(3);
        Spawn(7);
        Spawn(8);
        battle.Step();
        foreach (var item in battle.State.Objects)
            if (item is CreepState) item.Ended = true;
        battle.Step(3);
        var spawned = battle.State.Mission.Spawned;
        Assert.Equal((3, 1, 0), (spawned.CountOf(7), spawned.CountOf(8), spawned.CountOf(9)));
    }
}

namespace KelGameLogic.Tests;

public class ObstacleStateTests
{
    readonly TestBattle battle = new();
    readonly uint hero, creep;

    public ObstacleStateTests()
    {
        hero = battle.AddHero(new FVector(1, 1));
        creep = battle.AddCreep(new FVector(5, 5));
        battle.Start();
    }

    uint Place(uint targetId)
    {
        uint id = battle.State.NextObjectId();
        var context = new ActionContext { Command = PlayerActionData.Empty, TargetId = targetId, TargetPosition = new(2, 3) };
        battle.State.AddObject(new ObstacleEntity(battle.State.Find(hero)!.Entity, id,
            new ObstacleEffectData { Duration = 1000 }, context));
        battle.Step();
        return id;
    }

    [Fact]
    public void AnObstacleStandsAtItsTargetElseAtTheAimedPosition()
    {
        uint atCreep = Place(creep), atNobody = Place(999);
        Assert.Equal(new FVector(5, 5), battle.State.Find(atCreep)!.Position.End);
        Assert.Equal(new FVector(2, 3), battle.State.Find(atNobody)!.Position.End);
    }

    [Fact]
    public void AnObstacleCountsItsSteps()
    {
        uint id = Place(creep);
        Assert.Equal(0u, battle.State.Find<ObstacleState>(id)!.ElapsedSteps);
        battle.Step(5);
        Assert.Equal(5u, battle.State.Find<ObstacleState>(id)!.ElapsedSteps);
    }
}

namespace KelGameLogic.Tests;

public class StepTests
{
    static TestBattle Battle(bool recycling = true)
    {
        var battle = new TestBattle(recycling);
        battle.AddHero();
        battle.AddCreep(new FVector(0, 2));
        return battle.Start();
    }

    [Fact]
    public void WorldsAreTheSameWithAndWithoutRecycling()
    {
        TestBattle recycled = Battle(), fresh = Battle(recycling: false);
        for (int i = 0; i < 100; i++)
        {
            recycled.Step();
            fresh.Step();
            Assert.Equal(GameStateDigest.Of(fresh.State).Json, GameStateDigest.Of(recycled.State).Json);
        }
    }

    [Fact]
    public void AUnitCanBeLookedUpInTheWorldsThatAreKept()
    {
        var battle = Battle();
        battle.Step(3);
        using var log = TestLog.Expect();
        Assert.Same(battle.Logic.GetState(2)!.Find(5), battle.Logic.GetObjectState(2, 5));
        Assert.Null(battle.Logic.GetObjectState(2, 999));
        Assert.Null(battle.Logic.GetObjectState(99, 5));
        Assert.Equal(["can not find snapshot for tag 99"], log.Lines);
    }

    [Fact]
    public void AStepComputedAgainGivesTheSameWorld()
    {
        var battle = Battle();
        battle.Step(100);
        string before = GameStateDigest.Of(battle.State).Json;
        battle.Command(unit: 5, action: 999, tag: 60);
        battle.Logic.StepTo(battle.Tag);
        Assert.Equal(before, GameStateDigest.Of(battle.State).Json);
    }
}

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
    public void Worlds_are_the_same_with_and_without_recycling()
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
    public void A_step_computed_again_gives_the_same_world()
    {
        var battle = Battle();
        battle.Step(100);
        string before = GameStateDigest.Of(battle.State).Json;
        battle.Command(unit: 5, action: 999, tag: 60);
        battle.Logic.StepTo(battle.Tag);
        Assert.Equal(before, GameStateDigest.Of(battle.State).Json);
    }
}

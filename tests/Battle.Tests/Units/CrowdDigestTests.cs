namespace KelGameLogic.Tests;

public class CrowdDigestTests
{
    /// <summary>A hero in the middle of creeps that walk through each other's ways.</summary>
    static TestBattle Crowd(bool recycling = true)
    {
        var battle = new TestBattle(recycling);
        battle.AddHero(FVector.Zero);
        for (int i = 0; i < 24; i++) battle.AddCreep(new(i % 6 - 3, i / 6 - 2));
        battle.Start();
        for (int i = 0; i < 24; i++) Walk.Start(battle, 101 + (uint)i, new(i % 2 == 0 ? 3 : -3, i % 3 - 1));
        return battle;
    }

    [Fact]
    public void ACrowdIsTheSameWithAndWithoutRecycling()
    {
        TestBattle recycled = Crowd(), fresh = Crowd(recycling: false);
        for (int i = 0; i < 80; i++)
        {
            recycled.Step();
            fresh.Step();
            Assert.Equal(GameStateDigest.Of(fresh.State).Json, GameStateDigest.Of(recycled.State).Json);
        }
    }

    [Fact]
    public void ACrowdComputedAgainEndsInTheSamePlace()
    {
        var battle = Crowd();
        battle.Step(80);
        string before = GameStateDigest.Of(battle.State).Json;
        battle.Command(unit: 5, action: 999, tag: 40);
        battle.Logic.StepTo(battle.Tag);
        Assert.Equal(before, GameStateDigest.Of(battle.State).Json);
    }
}

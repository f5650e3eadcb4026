namespace KelGameLogic.Tests;

public sealed class UnitKdTreeTests
{
    /// <summary>The corners run clockwise: a wall blocks its left side, so the field around the obstacle is free.</summary>
    static readonly ObstaclePoints Block = new() { Points = [new(1, 1), new(1, -1), new(-1, -1), new(-1, 1)] };

    [Fact]
    public void WallsComeNearestFirstWhileTheirObstacleStands()
    {
        ObstaclePoints open = new() { Points = Block.Points, InitialToggle = 1 };
        TestBattle battle = new(level: new() { Id = 1, Obstacles = [Block, open] });
        GameState state = battle.Start().State;

        Assert.Equal([new(new(1, 1), new(1, -1))], Near(state, new(3, 0), FInt.FromParts(2, 100)));
        Assert.Equal(4, Near(state, new(3, 0), 5).Length);
        Assert.Empty(Near(state, new(3, 0), 2));

        state.Mission.ToggleObstacle(1, 0);
        state.Space.Rebuild(state);
        Assert.Equal(8, Near(state, FVector.Zero, 5).Length);

        state.Mission.ToggleObstacle(0, 1);
        state.Mission.ToggleObstacle(1, 1);
        battle.Step();
        Assert.Empty(Near(battle.State, FVector.Zero, 5));
    }

    [Fact]
    public void AnObstacleStandsForAsLongAsItEntersItself()
    {
        TestBattle battle = new();
        uint id = battle.AddCreep(FVector.Zero);
        GameState state = battle.Start().State;
        state.PlacedObstacles.Set(id, new(0, FVector.Zero, 2, 2, FInt.Zero));
        state.Space.Rebuild(state);
        Assert.Equal(4, Near(state, FVector.Zero, 5).Length);
        battle.Step();
        Assert.Empty(Near(battle.State, FVector.Zero, 5));
    }

    [Fact]
    public void UnitsOnOneSpotAreAllFound()
    {
        TestBattle battle = new();
        battle.Put(new CreepMstData { Id = 502, Hp = 300 });
        for (int i = 0; i < 5; i++)
            battle.AddCreep(new(3, 3), creepId: 502);
        GameState state = battle.Start().State;
        Assert.Equal([101, 102, 103, 104, 105], state.Space.UnitsInRange(new(3, 2), 2).ToArray().Select(near => (int)near.Id));
        Assert.True(state.Space.UnitsInRange(FVector.Zero, 1).IsEmpty);
    }

    static ObstacleEdge[] Near(GameState state, FVector position, FInt range) =>
        state.Space.ObstaclesInRange(position, range).ToArray();
}

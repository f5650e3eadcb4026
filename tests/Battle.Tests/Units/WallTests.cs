namespace KelGameLogic.Tests;

public class WallTests
{
    readonly TestBattle battle = new();

    FVector Run(FVector from, FVector aim, int speed, Action<FVector>? look = null)
    {
        uint id = battle.AddHero(from);
        battle.Start();
        MoveTrack.Begin(battle, id, new MoveWithSpeedStateData { Speed = speed }, aim);
        for (int i = 0; i < 21; i++)
        {
            battle.Step();
            look?.Invoke(battle.State.Find(id)!.Position.End);
        }
        return battle.State.Find(id)!.Position.End;
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    public void Running_along_a_wall_costs_no_speed(int speed)
    {
        battle.PutWall();
        Assert.Equal(speed * 1.05, Run(new(3 + FInt.Half, -4), new(3 + FInt.Half, 9), speed).y.ToDouble() + 4, 0.05);
    }

    public static TheoryData<int, int, int> Runs =>
        [.. from speed in new[] { 3, 8, 15 } from x in new[] { 2, 5, 9 } from y in new[] { 2, 5, 9 } select (speed, x, y)];

    [Theory, MemberData(nameof(Runs))]
    public void Nobody_runs_through_the_corner_of_two_walls(int speed, int x, int y)
    {
        ObstaclePoints[] walls =
        [
            new() { Points = [new(2, -9), new(3, -9), new(3, 3), new(2, 3)] },
            new() { Points = [new(-9, 2), new(3, 2), new(3, 3), new(-9, 3)] },
        ];
        battle.Put(new LevelData { Id = 1, MapWidth = 40, MapHeight = 40, Obstacles = walls });
        Run(new(-2, -1), new(x, y), speed,
            place => Assert.True(place.x < 2 && place.y < 2, $"{place.x.ToDouble()}, {place.y.ToDouble()}"));
    }
}

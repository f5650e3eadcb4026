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
    public void RunningAlongAWallCostsNoSpeed(int speed)
    {
        battle.PutWall();
        Assert.Equal(speed * 1.05, Run(new(3 + FInt.Half, -4), new(3 + FInt.Half, 9), speed).y.ToDouble() + 4, 0.05);
    }

    [Theory]
    [InlineData(3, 7)]
    [InlineData(7, 5)]
    public void WhoRunsIntoACornerStandsStillThere(int x, int y)
    {
        PutCorner();
        var places = new List<FVector>();
        Run(new(0, 0), new(x, y), 6, places.Add);
        Assert.InRange(FVector.Distance(new(1 + FInt.Half, 1 + FInt.Half), places[^1]).ToDouble(), 0, 0.01);
        Assert.All(places[^5..], place => Assert.InRange(FVector.Distance(place, places[^1]).ToDouble(), 0, 0.01));
    }

    [Fact]
    public void NoWallStopsATeleport()
    {
        battle.PutWall();
        uint id = battle.AddHero(FVector.Zero);
        battle.Start();
        MoveTrack.Begin(battle, id, new TeleportStateData(), new(9, 0));
        battle.Step();
        Assert.Equal(new FVector(9, 0), battle.State.Find(id)!.Position.End);
    }

    [Theory]
    [InlineData(4.99)]
    [InlineData(-4.99)]
    public void ACornerThrowsNobodyOverTheWall(double y)
    {
        battle.PutWall();
        var from = new FVector(FInt.FromDouble(3.52), FInt.FromDouble(y));
        uint id = battle.AddHero(from);
        battle.Start();
        battle.Step(5);
        Assert.InRange(FVector.Distance(from, battle.State.Find(id)!.Position.End).ToDouble(), 0.01, 0.05);
    }

    public static TheoryData<int, int, int> Runs =>
        [.. from speed in new[] { 3, 8, 15 } from x in new[] { 2, 5, 9 } from y in new[] { 2, 5, 9 } select (speed, x, y)];

    [Theory, MemberData(nameof(Runs))]
    public void NobodyRunsThroughTheCornerOfTwoWalls(int speed, int x, int y)
    {
        PutCorner();
        Run(new(-2, -1), new(x, y), speed,
            place => Assert.True(place.x < 2 && place.y < 2, $"{place.x.ToDouble()}, {place.y.ToDouble()}"));
    }

    void PutCorner()
    {
        ObstaclePoints[] walls =
        [
            new() { Points = [new(2, -9), new(3, -9), new(3, 3), new(2, 3)] },
            new() { Points = [new(-9, 2), new(3, 2), new(3, 3), new(-9, 3)] },
        ];
        battle.Put(new LevelData { Id = 1, MapWidth = 40, MapHeight = 40, Obstacles = walls });
    }
}

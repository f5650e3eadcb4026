namespace KelGameLogic.Tests;

public class UnitPathTests
{
    const int Cells = 20;

    /// <summary>A wall from the low edge up, in the tenth column.</summary>
    /// <param name="gap">The rows that it leaves open at the top.</param>
    internal static LevelData WalledLevel(int gap = 4, params ObstaclePoints[] obstacles) =>
        WalledLevel(gap, width: 1, obstacles);

    /// <param name="width">The columns that the wall covers, to the right.</param>
    static LevelData WalledLevel(int gap, int width, ObstaclePoints[] obstacles)
    {
        var cells = new int[Cells * Cells];
        Array.Fill(cells, -1);
        for (int row = 0; row < Cells - gap; row++) cells.AsSpan(row * Cells + 10, width).Fill(1);
        return new LevelData
        {
            Id = 1,
            MapWidth = Cells,
            MapHeight = Cells,
            GridColumns = Cells,
            GridRows = Cells,
            Obstacles = obstacles,
            GridCells = CompressionHelper.Compress(ByteCodec.IntsToBytes(cells)),
        };
    }

    [Fact]
    public void AUnitFindsItsWayRoundAWall()
    {
        var battle = new TestBattle();
        battle.Put(WalledLevel());
        uint id = Send(battle, new(-4, 0), new(5, 0));

        FInt highest = 0;
        for (int i = 0; i < 150; i++)
        {
            battle.Step();
            var position = battle.State.Find(id)!.Position.End;
            Assert.NotNull(battle.State.Mission.Level.Grid!.NodeAt(position));
            highest = FInt.Max(highest, position.y);
        }
        Assert.True(highest > 6);
        Assert.Equal(new FVector(5, 0), battle.State.Find(id)!.Position.End);
        Assert.False(battle.State.Find<UnitState>(id)!.HasPath);
    }

    [Fact]
    public void WhoHasLandedOnAWallWalksDownFromIt()
    {
        var battle = new TestBattle();
        battle.Put(WalledLevel(gap: 4, width: 7, obstacles: []));
        uint id = Send(battle, new(3, 0), new(-5, 0));
        battle.Step(150);
        Assert.Equal(new FVector(-5, 0), battle.State.Find(id)!.Position.End);
    }

    /// <summary>The wall closes the cell on which he stands beside it.</summary>
    [Theory]
    [InlineData(-0.7, 5)]
    [InlineData(5, -0.7)]
    public void AWallHoldsNobodyWhoTouchesIt(double from, double to)
    {
        var battle = new TestBattle();
        FInt edge = FInt.FromDouble(-0.2);
        battle.Put(WalledLevel(gap: 4, new ObstaclePoints { Points = [new(edge, -10), new(1, -10), new(1, 6), new(edge, 6)] }));
        uint id = Send(battle, new(FInt.FromDouble(from), 0), new(FInt.FromDouble(to), 0));
        battle.Step(150);
        Assert.InRange(FVector.Distance(battle.State.Find(id)!.Position.End, new(FInt.FromDouble(to), 0)).ToFloat(), 0, 1);
    }

    [Fact]
    public void WhoIsOnHisWayGoesRoundAGateThatShuts()
    {
        var battle = new TestBattle();
        ObstaclePoints open = new() { InitialToggle = 1, Points = [new(0, -10), new(1, -10), new(1, 6), new(0, 6)] };
        battle.Put(WalledLevel(gap: Cells, open));
        uint id = Send(battle, new(-4, 0), new(5, 0));
        battle.Step(5);
        battle.State.Mission.ToggleObstacle(index: 0, toggle: 0);
        battle.Step(150);
        Assert.Equal(new FVector(5, 0), battle.State.Find(id)!.Position.End);
    }

    /// <summary>His dash, or somebody's push, leads over the wall that he has just gone round.</summary>
    [Fact]
    public void WhoComesBackOverAWallGoesRoundItAnew()
    {
        var battle = new TestBattle();
        battle.Put(WalledLevel());
        uint id = Send(battle, new(-4, 0), new(5, 0));
        while (battle.State.Find(id)!.Position.End.x < 3) battle.Step();
        new StunEffectData { Duration = 100 }.Apply(battle.State, battle.ContextOf(id, id));
        battle.Step(4);
        battle.State.Find(id)!.Position.Set(new(-4, 0));
        Walk(battle, id, new(5, 0));
        for (int i = 0; i < 150; i++)
        {
            battle.Step();
            Assert.NotNull(battle.State.Mission.Level.Grid!.NodeAt(battle.State.Find(id)!.Position.End));
        }
        Assert.Equal(new FVector(5, 0), battle.State.Find(id)!.Position.End);
    }

    static uint Send(TestBattle battle, FVector from, FVector to)
    {
        uint id = battle.AddCreep(from);
        battle.Start();
        Walk(battle, id, to);
        return id;
    }

    static void Walk(TestBattle battle, uint id, FVector to)
    {
        var walker = battle.State.Find<UnitState>(id)!;
        var follow = new FollowPath { Target = to };
        follow.Init(battle.Tag + 1, walker.Entity);
        walker.OfferNext(follow, battle.State);
    }
}

/// <summary>Walks along a path until it ends.</summary>
sealed partial class FollowPath : EntityStateInstance<UnitEntity>
{
    static readonly FInt stepLength = FInt.FromParts(0, 200);

    public FVector Target { get; set; }

    public FollowPath() => Type = ObjectStateType.MOVING;

    public override StateInstance? Next(GameState state)
    {
        var unit = state.Find<UnitState>(Owner.Id)!;
        unit.UpdatePath(state, Target, FInt.Zero);
        if (unit.IsPathFinished)
        {
            unit.ClearPath();
            return Owner.CreateDefaultState(state);
        }
        if (unit.CurrentWaypoint is not { } waypoint) return this;
        var way = waypoint - unit.Position.Start;
        unit.MoveTo(way.Length > stepLength ? unit.Position.Start + way.Normalized * stepLength : waypoint, way.Normalized);
        return this;
    }
}

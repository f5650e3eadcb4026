namespace KelGameLogic.Tests;

public sealed class LevelDataTests
{
    static LevelData Level(byte[] cells) =>
        new() { Id = 3, MapWidth = 4, MapHeight = 2, GridColumns = 2, GridRows = 1, GridCells = cells, FinishDuration = 40 };

    [Fact]
    public void PreparationReadsTheGroundAndPlacesTheNodes()
    {
        var level = Level(CompressionHelper.Compress(ByteCodec.IntsToBytes([0, 1])));
        level.Nodes.Add(7, new SilentNode { Id = 7 });
        level.Prepare();

        Assert.Equal((true, false), (level.Grid!.GetNode(0) != null, level.Grid.GetNode(1) != null));
        Assert.Same(level, level.Nodes[7].Table);
        Assert.Equal(new FVector(4, 2), level.Map.Size);
        Assert.Equal(1u, level.FinishSteps);
    }

    static readonly byte[] twoCells = CompressionHelper.Compress(ByteCodec.IntsToBytes([0, 1]));

    public static TheoryData<int, int, byte[]> BrokenGrounds => new()
    {
        { 2, 1, [255, 0] },
        { 20_000, 20_000, twoCells },
        { 65_536, 65_536, twoCells },
        { 1, 1, twoCells },
    };

    [Theory, MemberData(nameof(BrokenGrounds))]
    public void ALevelWithABrokenGroundCanStillBePlayed(int columns, int rows, byte[] cells)
    {
        using var log = TestLog.Expect();
        var level =
            new LevelData { Id = 3, MapWidth = 4, MapHeight = 2, GridColumns = columns, GridRows = rows, GridCells = cells };
        level.Prepare();
        Assert.Null(level.Grid);
        Assert.Single(log.Lines);
    }

    [Fact]
    public void AMissionFindsItsLevelsOnce()
    {
        var data = new MstDataManager();
        data.Put(typeof(LevelData), 3, Level([]));
        var mission = new MissionData { Id = 1, LevelIds = [3, 3] };
        Assert.Same(mission.GetLevels(data), mission.GetLevels(data));
        Assert.Throws<InvalidDataException>(() => new MissionData { Id = 2, LevelIds = [4] }.GetLevels(data));
    }

    sealed class SilentNode : AINodeData
    {
        public override AINodeData? Run(GameState state, AIInstance ai) => null;
    }
}

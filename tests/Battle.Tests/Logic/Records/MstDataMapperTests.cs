using System.Text.Json.Nodes;

namespace KelGameLogic.Tests;

public sealed class MstDataMapperTests
{
    const string Level = """
        {
            "type": "KelGameLogic.LevelData", "id": 7, "name": "Gate", "level_duration": 90000.0,
            "map_width": {"raw": 81920}, "unknown": {"type": "Anything"},
            "level_hero_start_positions": [{"x": {"raw": 4096}, "y": {"raw": -2048}}],
            "spawn_points": [{"name": "north", "mob_pos": {"x": {"raw": 0}, "y": {"raw": 8192}}}],
            "model_type": 2
        }
        """;

    [Fact]
    public void ARecordIsReadByItsKeys()
    {
        var level = MstDataMapper.ReadRecord<LevelData>(Level)!;
        Assert.Equal((7u, "Gate", 90000u, ModelType.WISDOM), (level.Id, level.Name, level.Duration, level.ModelType));
        Assert.Equal(20, level.MapWidth);
        Assert.Equal([new FVector(1, -FInt.Half)], level.HeroStartPositions);
        Assert.Equal(new FVector(0, 2), level.SpawnPoints[0].Position);
        Assert.Equal(1500u, level.FinishDuration);
    }

    /// <summary>Also finds keys used twice and members of types that can't be stored, in any record class.</summary>
    [Fact]
    public void EveryRecordClassSurvivesWritingAndReading()
    {
        foreach (var type in RecordClasses.All.Where(type => MstMemberTable.For(type).Members.Count > 0))
        {
            var written = MstDataMapper.WriteRecord(Activator.CreateInstance(type, nonPublic: true)!);
            object? read = MstDataMapper.ReadRecord(typeof(object), written.ToJsonString());
            Assert.IsType(type, read);
            Assert.Equal(written.ToJsonString(), MstDataMapper.WriteRecord(read).ToJsonString());
        }
    }

    [Theory]
    [InlineData("""{"type": "KelGameLogic.Nothing"}""", "unknown record type KelGameLogic.Nothing")]
    [InlineData("""{"type": "System.IO.FileInfo"}""", "unknown record type System.IO.FileInfo")]
    [InlineData("""{"type": "KelGameLogic.HeroMstData"}""", "HeroMstData is no LevelData")]
    [InlineData("""{"spawn_points": [{"mob_pos": {"x": {"raw": "far"}}}]}""", "spawn_points.mob_pos: ")]
    [InlineData("""{"id": -1}""", "id: ")]
    [InlineData("""{"id": {}}""", "id: ")]
    [InlineData("""{"name": {}}""", "name: ")]
    [InlineData("""{"spawn_points": {"name": "no list"}}""", "spawn_points: ")]
    [InlineData("""{"id": """, "")]
    public void BadDocumentsAreRefusedWithOneLine(string json, string reason)
    {
        using var log = TestLog.Expect();
        Assert.Null(MstDataMapper.ReadRecord<LevelData>(json));
        Assert.StartsWith("can not read LevelData: " + reason, Assert.Single(log.Lines));
    }

    [Fact]
    public void ANamelessRecordIsNamedByItsId()
    {
        var mission = new MissionData { Id = 7 };
        Assert.Equal("default_7", MstDataMapper.MakeKey(mission)!.Name);
        Assert.Equal("default_7", mission.Name);
    }

    [Fact]
    public void MergingReplacesNothing()
    {
        var target = new JsonObject { ["a"] = 1 };
        MstDataMapper.MergeMissing(target, new JsonObject { ["a"] = 2, ["b"] = 3 });
        Assert.Equal("""{"a":1,"b":3}""", target.ToJsonString());
    }
}

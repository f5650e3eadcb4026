namespace KelGameLogic.Tests;

public sealed class MstDataManagerTests
{
    const string Missions = """
        {
            "type": "KelGameLogic.MissionData", "data_version": 4,
            "array": [{"type": "KelGameLogic.MissionData", "id": 1, "name": "First", "level_data": [10, 11]}],
            "id_name_map": [{"id": 1, "name": "First"}, {"id": 2, "name": "Second"}]
        }
        """;

    [Fact]
    public void ATableKnowsRecordsAndNames()
    {
        var table = MasterDataTable.Load(Missions)!;
        Assert.Equal((typeof(MissionData), 4u, 2), (table.RecordClass, table.DataVersion, table.Count));
        Assert.Equal(("Second", null), (table.NameOf(2), table.NameOf(3)));
        Assert.Null(table.Get(2));
        Assert.Equal(4u, MasterDataTable.Load(Missions.Replace("\"data_version\": 4", "\"data_version\": 4.0"))!.DataVersion);

        var written = MasterDataTable.Load(table.ToDocument().ToJsonString())!;
        Assert.Equal((4u, "First", 1), (written.DataVersion, ((MissionData)written.Get(1)!).Name, written.Count));
        Assert.False(table.IsEmpty || !new MasterDataTable(typeof(MissionData)).IsEmpty);

        var second = new MissionData { Id = 2 };
        table.Put(2, second);
        table.Put(2, new MissionData { Id = 2 });
        Assert.Same(second, table.Get(2));
    }

    [Theory]
    [InlineData("""{"type": "KelGameLogic.MissionData", "array": [{"id": 1}, {"id": 1}]}""")]
    [InlineData("""{"type": "KelGameLogic.MissionData", "array": [null]}""")]
    [InlineData("""{"type": "KelGameLogic.SpawnPoint", "array": [{"name": "without id"}]}""")]
    [InlineData("""{"data_version": 1}""")]
    [InlineData("[]")]
    public void BadTablesAreRefusedWithOneLine(string json)
    {
        using var log = TestLog.Expect();
        Assert.Null(MasterDataTable.Load(json));
        Assert.Single(log.Lines);
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 5)]
    [InlineData(false, 4, typeof(LevelData))]
    public void VersionsMatchWhenAllTablesAgree(bool expected, uint missions, Type? another = null)
    {
        var data = new MstDataManager();
        data.SetTable(MasterDataTable.Load(Missions)!);
        List<TableVersion> other = [new(typeof(MissionData), missions)];
        if (another != null) other.Add(new(another, 1));
        Assert.Equal(expected, data.VersionsMatch(other));
    }

    [Fact]
    public void AReferenceSetHoldsAllThatABattleCanReachOnce()
    {
        var data = new MstDataManager();
        foreach (uint id in (uint[])[1, 2, 3]) data.Put(typeof(ActionData), id, new ActionData { ActionId = id });
        var hero = new HeroMstData { Id = 9, DodgeActionId = 2, MoveActionId = 1, PassiveActionId = 2, ActiveSkillIds = [3] };
        data.Put(typeof(HeroMstData), 9, hero);
        data.Put(typeof(LevelData), 5, new LevelData { Id = 5 });

        var references = new MstReferenceSet().Collect(hero, data).Collect(new MissionData { Id = 4, LevelIds = [5, 6] }, data);
        Assert.Equal([2u, 1u], references.RefsOf<ActionData>().Select(action => action.Id));
        Assert.Equal([5u], references.RefsOf<LevelData>().Select(level => level.Id));
        Assert.Equal((4, true, false),
            (references.CountedReferences, references.HasClass<MissionData>(), references.HasClass<CreepMstData>()));
        Assert.Equal([typeof(HeroMstData), typeof(ActionData), typeof(MissionData), typeof(LevelData)], references.Classes);
        Assert.False(references.AddRef(new(9, typeof(HeroMstData))));
    }
}

using System.Collections;
using System.Collections.Concurrent;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class ClientMstDataManagerTests : IDisposable
{
    const uint YardGate = 1101, FirstLesson = 1190, Anvil = 101;

    readonly ClientFixture game = new();
    readonly ClientMstDataManager data = new();

    /// <summary>Of this test's workers too.</summary>
    readonly ConcurrentQueue<string> log = [];
    readonly IDisposable listening;

    public ClientMstDataManagerTests()
    {
        string own = DataFolder.Root;
        listening = Log.Listen(entry => { if (DataFolder.Root == own) log.Enqueue(entry.Message); });
    }

    public void Dispose()
    {
        listening.Dispose();
        game.Dispose();
    }

    void Play(IEnumerator routine)
    {
        var flow = new Flow(routine);
        flow.Start(game.Host);
        game.Until(() => !flow.IsFlowRunning);
    }

    [Fact]
    public void DamagedAndForeignFilesAreRefusedAndTheRestLoads()
    {
        string folder = Directory.CreateTempSubdirectory("records").FullName;
        foreach (string file in Directory.EnumerateFiles(ContentFolder.Get(GameUtilities.MstDataFolderName)))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        File.WriteAllBytes(Path.Combine(folder, "HeroMstData_101.mst"), [0, 1, 2, 3]);
        File.Copy(Path.Combine(folder, "CreepMstData_501.mst"), Path.Combine(folder, "HeroMstData_102.mst"), overwrite: true);
        File.WriteAllText(Path.Combine(folder, "CreepMstData_header.mst"), "not a table");
        data.GDDataPath = folder;

        Play(data.InitLoading());
        Assert.True(data.IsLoaded);
        Assert.Equal([null, null], (HeroMstData?[])[data.GetData<HeroMstData>(101), data.GetData<HeroMstData>(102)]);
        Assert.Equal((103u, 501u), (data.GetData<HeroMstData>(103)?.Id, data.GetData<CreepMstData>(501)?.Id));
        Assert.Contains(log, line => line.Contains("HeroMstData_101"));
        Assert.Contains(log, line => line.Contains("CreepMstData_header"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void TheFirstLessonNeedsNothingThatMustBeDownloaded()
    {
        data.GDDataPath = "";
        Play(data.InitLoadingFromTutorialResource());
        log.Clear();
        var hero = data.GetData<HeroMstData>(Anvil)!;
        var skills = hero.ActiveSkillIds.Select(id => new ActionInfoData(id, 1));
        var room = new BattleRoomInfoData
        {
            MissionID = FirstLesson,
            PlayerInfoDataList = [new() { HeroList = [new() { HeroID = Anvil, SkillList = [.. skills] }] }],
        };
        Assert.NotEmpty(room.CollectReferences(data).RefsOf<CreepMstData>());
        Assert.DoesNotContain(log, line => line.StartsWith("can not find"));
    }

    [Fact]
    public void ABattleIsPreparedInTheBackground()
    {
        Play(data.InitLoading());
        Play(data.LoadVisualAsync(new BattleRoomInfoData { MissionID = YardGate }, null, loadingInbackground: false));
        Assert.Equal((2, 2), (data.CurrentTaskIndex, data.TaskCount));
    }

    [Fact]
    public void ScenesAroundABattleLoadWhatItShowsAndLetGoOfIt()
    {
        ClientMstDataManager.Instance.Load();
        BattleRoomInfoDataManager.Instance.Data.MissionID = YardGate;
        new SceneObject("Before").Add<LoadingScene>(static part => part.SceneName = "EmptyScene");
        game.Until(() => game.Scene.Loaded?.Name == "EmptyScene");
        Assert.True(BattleAssetManager.Instance.ContainsTemplate("FoeBar"));
        new SceneObject("Behind").Add<TransitionSceneScript>(static part => part.SceneName = "Title");
        game.Until(() => game.Scene.Loaded?.Name == "Title");
        Assert.False(BattleAssetManager.Instance.ContainsTemplate("FoeBar"));
    }

    [Fact]
    public void ARecordLeadsToAllThatItNeeds()
    {
        Play(data.InitLoading());
        var anvil = App.Tables.GetHeroMaster(Anvil)!;
        HeroSkillMaster way = App.Tables.Of<HeroSkillMaster>().Group(anvil.SkillGroup2Id).Last(),
            foreign = App.Tables.Of<HeroSkillMaster>().First(way => way.GroupId / 100 != Anvil);
        var whole = data.GenerateHeroMstDataTree(anvil, [way, foreign]);
        Assert.Contains(Anvil, whole.RefsOf<HeroMstData>().Select(static hero => hero.Id));
        var actions = whole.RefsOf<ActionData>().Select(static action => (int?)action.Id).ToList();
        Assert.Contains(way.ActionId, actions);
        Assert.Contains((int?)anvil.Gear3ActionId, actions);
        Assert.DoesNotContain(foreign.ActionId, actions);
        var unknown = data.GenerateHeroMstDataTree(anvil with { HeroBundleId = 1 }, []);
        Assert.Equal(4, unknown.RefsOf<ActionData>().Count);
        Assert.Contains(log, static line => line == "data for hero id 1 is null");
        Assert.Single(data.GenerateGameMstDataTree().RefsOf<GameMstData>());
    }
}

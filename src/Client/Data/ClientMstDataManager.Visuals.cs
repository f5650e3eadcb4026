using System.Collections;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Loads what a battle shows.</summary>
public sealed partial class ClientMstDataManager
{
    const int Lines = 20;

    /// <summary>All records that the battle prepared last can come to need.</summary>
    MstReferenceSet? mstDataTree;

    /// <summary>How many of the parts to load are there, while a battle is prepared.</summary>
    public int CurrentTaskIndex { get; private set; }
    public int TaskCount { get; private set; }

    /// <summary>Reads the records of a battle in the background, and then loads the models of its units side by side.</summary>
    /// <param name="loadingInbackground">One after the other, so that the game goes on smoothly meanwhile.</param>
    public IEnumerator LoadVisualAsync(BattleRoomInfoData roomData, ProgressBarUI? ui, bool loadingInbackground)
    {
        CurrentTaskIndex = TaskCount = 0;
        var reading = new GenerateMstTreeTaskInfo(roomData, this, Scene.Current.Templates);
        reading.Start();
        yield return reading.Task;
        mstDataTree = reading.Tree;

        var tasks = LoadVisuals(mstDataTree, reading.Looks).ToList();
        TaskCount = tasks.Count;
        var loading = new ParallelFlow(RoutineManager.Instance);
        foreach (var line in tasks.Chunk(loadingInbackground ? tasks.Count : (tasks.Count + Lines - 1) / Lines))
        {
            var one = new SequentialFlow();
            foreach (var part in line) one.Add(CountWhenDone(part));
            loading.Add(one);
        }
        loading.Add(ShowProgress(ui));
        yield return loading;
    }

    /// <summary>Units without a bundle of their own are drawn from the game's figures.</summary>
    IEnumerable<IEnumerator> LoadVisuals(MstReferenceSet tree, Task looks)
    {
        yield return Finish(looks);
        var assets = BattleAssetManager.Instance;
        yield return assets.LoadDefaultAssetAsync();
        var names = tree.RefsOf<CreepMstData>().Select(creep => BundleNameUtil.GetCreepAssetName(creep.Id))
            .Concat(tree.RefsOf<HeroMstData>().Select(hero => BundleNameUtil.GetHeroAssetName(hero.Id)));
        foreach (string name in names.Where(name => AssetBundleManager.Instance.Summary?.GetFolderName(name) != null))
            yield return assets.LoadTemplateAssetAsync(name);
    }

    static IEnumerator Finish(Task task)
    {
        yield return task;
    }

    IEnumerator CountWhenDone(IEnumerator part)
    {
        yield return part;
        CurrentTaskIndex++;
    }

    IEnumerator ShowProgress(ProgressBarUI? ui)
    {
        do
        {
            string text = LocalizationManager.Instance.GetString("#LOADINGPROGRESS", CurrentTaskIndex * 100 / TaskCount);
            ui?.SetProgress((float)CurrentTaskIndex / TaskCount, text, "");
            yield return null;
        }
        while (CurrentTaskIndex < TaskCount - 1);
    }

    /// <summary>Lets go of what <see cref="LoadVisualAsync"/> took. Figures and their looks stay for the next battle.</summary>
    public void ClearVisual()
    {
        BattleAssetManager.Instance.Clear();
        mstDataTree = null;
    }

    /// <summary>All that a hero can need: his own records, his gear and his skills.</summary>
    /// <param name="skillWays">The ways to use skills that count; those of other heroes don't.</param>
    public MstReferenceSet GenerateHeroMstDataTree(HeroMaster hero, IEnumerable<HeroSkillMaster> skillWays)
    {
        long?[] gear = [hero.Gear1ActionId, hero.Gear2ActionId, hero.Gear3ActionId, hero.Gear4ActionId],
            skills = [hero.SkillGroup1Id, hero.SkillGroup2Id, hero.SkillGroup3Id, hero.SkillGroup4Id];
        var ways = skillWays.Where(way => skills.Contains(way.GroupId)).Select(static way => (long?)way.ActionId);
        var tree = new MstReferenceSet();
        foreach (long? action in gear.Concat(ways))
            if (action is > 0 and { } id) tree.Collect<ActionData>((uint)id, this);
        if (GetData<HeroMstData>((uint)(hero.HeroBundleId ?? 0)) is { } record) return tree.Collect(record, this);
        Log.Warning($"data for hero id {hero.HeroBundleId} is null");
        return tree;
    }

    public MstReferenceSet GenerateMissionMstDataTree(uint missionID) =>
        new MstReferenceSet().Collect<MissionData>(missionID, this);

    public MstReferenceSet GenerateGameMstDataTree() => new MstReferenceSet().Collect<GameMstData>(1, this);
}

/// <summary>
/// Reads all records that a battle can come to need; one whose records can't be read says so when it is to start.
/// </summary>
sealed class GenerateMstTreeTaskInfo(BattleRoomInfoData roomData, MstDataManager data, Templates templates) : ThreadTaskInfo
{
    public MstReferenceSet Tree { get; private set; } = new();

    /// <summary>Reads what the units look like. It follows at once, without waiting for a frame.</summary>
    public Task Looks { get; private set; } = System.Threading.Tasks.Task.CompletedTask;

    protected override IEnumerator TaskMain
    {
        get
        {
            Tree = roomData.CollectReferences(data);
            Looks = System.Threading.Tasks.Task.Run(() => Preparation.Read(templates, data, Tree));
            yield break;
        }
    }
}

/// <summary>Reads missions before the player chooses one.</summary>
/// <param name="collectDependencies">With all that they need.</param>
public sealed class MissionMstDataTaskInfo(MstDataManager data, bool collectDependencies) : ThreadTaskInfo
{
    readonly List<uint> missionIDList = [];

    public void AddMission(uint id) => missionIDList.Add(id);

    protected override IEnumerator TaskMain
    {
        get
        {
            foreach (uint id in missionIDList)
            {
                if (data.GetData<MissionData>(id) is not { } mission) Log.Warning($"can not find mission {id}");
                else if (collectDependencies) new MstReferenceSet().Collect(mission, data);
            }
            yield break;
        }
    }
}

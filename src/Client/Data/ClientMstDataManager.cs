using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The battle records of this client. The tables know their records' names from the start; each record is read when it is first
/// asked for. Before the first download only the records of the first lessons are there, which come with the game.
/// </summary>
public sealed partial class ClientMstDataManager : MstDataManager
{
    const string PackagedFolder = "tutorial";

    bool useTutorialResource;

    public static ClientMstDataManager Instance => SingleInstances.Get<ClientMstDataManager>();

    /// <summary>Whether the tables are there.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>Some records can't be read. They are fetched again.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>Where the records lie: those that were built with the game, until others were downloaded.</summary>
    public string GDDataPath { get; set; } = ContentFolder.Get(GameUtilities.MstDataFolderName);

    /// <summary>Begins with the downloaded records.</summary>
    public IEnumerator InitLoading()
    {
        Begin(withTutorialResource: false);
        Log.Info("mst data manager init from DLC folder.");
        var tasks = TableTypes.Select(type => new ReadMstDataHeaderTaskInfo(type, GDDataPath)).ToList();
        var flow = new ThreadTasksFlow(withUI: false, "");
        flow.AddTaskInfoList(tasks);
        flow.AllTaskAdded();
        yield return flow;
        foreach (var task in tasks) SetTable(task.Table!);
        IsDamaged = false;
        if (tasks.Exists(static task => task.IsDamaged)) NoteDamage();
        IsLoaded = true;
    }

    /// <summary>The same within this call, for programs without frames.</summary>
    public void Load()
    {
        Begin(withTutorialResource: false);
        foreach (var type in TableTypes) ReadTableHeader(type);
        IsLoaded = true;
    }

    public void ReadTableHeader(Type type) => SetTable(ReadTable(type, ReadDownloaded(HeaderName(type))));

    /// <summary>Begins with the records of the first lessons.</summary>
    public IEnumerator InitLoadingFromTutorialResource()
    {
        Begin(withTutorialResource: true);
        var reading = Task.Run(static () =>
            TableTypes.Select(static type => ReadTable(type, ReadPackaged(HeaderName(type)))).ToList());
        yield return reading;
        for (int i = 0; i < TableTypes.Count; i++)
        {
            LoadingOverlay.SetDownloadText(false);
            LoadingOverlay.SetProgress((float)i / TableTypes.Count,
                LocalizationManager.Instance.GetString("#LOADINGPROGRESS", TableTypes[i].Name), "");
            SetTable(reading.Result[i]);
        }
        yield return null;
        yield return TutorialMstDataManifest.Read(ContentFolder.Get($"{PackagedFolder}/manifest")).PreLoadMain(this);
        IsLoaded = true;
    }

    void Begin(bool withTutorialResource)
    {
        Clear();
        useTutorialResource = withTutorialResource;
    }

    /// <summary>Without a valid index the records can still be read by their ids.</summary>
    internal static MasterDataTable ReadTable(Type type, string header) =>
        (header.Length == 0 ? null : MasterDataTable.Load(header)) ?? new MasterDataTable(type, dataVersion: 1);

    protected override object? LoadRecord(MasterDataTable table, uint id)
    {
        string name = $"{table.RecordClass.Name}_{id}";
        string text = useTutorialResource ? ReadPackaged(name) : ReadDownloaded(name);
        if (text.Length > 0) return MstDataMapper.ReadRecord(table.RecordClass, text, name);
        Log.Warning($"can not find {name}");
        return null;
    }

    protected override void ReportMissingTable(Type recordClass) => Log.Warning($"can not find tablet type {recordClass}.");

    internal static string HeaderName(Type type) => $"{type.Name}_header";

    string ReadDownloaded(string name)
    {
        string path = Path.Combine(GDDataPath, name + ".mst"), text = MstFile.TryReadText(path);
        if (text.Length == 0 && File.Exists(path)) NoteDamage();
        return text;
    }

    void NoteDamage()
    {
        if (IsDamaged) return;
        IsDamaged = true;
        AssetBundleSummary.Forget(GameUtilities.MstDataFolderName);
    }

    static string ReadPackaged(string name) => MstFile.TryReadText(ContentFolder.Find($"{PackagedFolder}/{name}"));
}

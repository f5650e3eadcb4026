using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// The tables of what there is to earn and to buy: those that came with the game, until others were downloaded.
/// </summary>
public sealed class UIDatamanager
{
    /// <summary>Those of all data files that the server has.</summary>
    public static DataFileKeys Keys => LazyKeys.Value;

    static readonly Lazy<DataFileKeys> LazyKeys = new(static () => DataFileKeys.Read(ContentFolder.Get(DataFileKeys.FileName)));

    public static UIDatamanager Instance => SingleInstances.Get<UIDatamanager>();

    public MasterTables Tables { get; private set; } = ReadOwn();

    public static void ClearInstance() => SingleInstances.Remove<UIDatamanager>();

    /// <summary>The rows of a table; none if there is no such table.</summary>
    public IReadOnlyList<T> GetData<T>() where T : class => Tables.Of<T>();

    /// <summary>A download of the list of all data files.</summary>
    public static DownLoadFlow CreateInitFlow()
    {
        var flow = new DownLoadFlow(App.Instance!, withUI: false);
        flow.AddDownload(new(NetworkManager.Instance.MetaManifestBaseURL, GameUtilities.MetaDataManifestFileName, DataFolder.Root)
        {
            IsWhole = static path => MetaManifest.Read(path) is not null,
        });
        return flow;
    }

    /// <summary>
    /// Compares the files on this machine with the list that came last, and deletes those that it no longer has.
    /// </summary>
    /// <returns>The files that are missing, changed or damaged; null if there is no list.</returns>
    public static List<DownloadInfo>? GenerateDownloadList()
    {
        if (MetaManifest.Load(DataFolder.Root) is not { } manifest) return null;
        string folder = GameUtilities.MetaDataFolder;
        Directory.CreateDirectory(folder);
        Unfinished.CleanUp(folder);
        foreach (string file in LocalFileManager.GetFilesFromDirectory(folder)!)
            if (Path.GetExtension(file) == ".json" && !manifest.HashMap.ContainsKey(Path.GetFileName(file))) File.Delete(file);
        return [.. manifest.HashMap.Values.Where(info => !info.IsSameAs(Path.Join(folder, info.FileName)))
            .Select(static info => info.CreateDownloadInfo())];
    }

    public static List<DecryptMetaTaskInfo> GenerateDecryptList() =>
        [.. ClientTables.All.Select(static type => DecryptMetaTaskInfo.For(type, GameUtilities.MetaDataFolder))];

    /// <summary>Takes over the downloaded tables once all of them were read.</summary>
    /// <returns>False if some can't be used. Their files are gone then, so that they are fetched again.</returns>
    public bool LoadFromTaskList(IEnumerable<DecryptMetaTaskInfo> tasks)
    {
        var tables = ReadOwn();
        bool complete = true;
        foreach (var task in tasks)
        {
            if (task.StoreIn(tables)) continue;
            Log.Error($"info {task.TableType.Name} result is null");
            // The server's list lacks it: the table that came with the game holds.
            if (!File.Exists(task.FilePath)) continue;
            LocalFileManager.DeleteFromDirectory(task.FilePath);
            complete = false;
        }
        if (complete) Tables = tables;
        return complete;
    }

    static MasterTables ReadOwn() => MasterTables.Load(ContentFolder.Get(MasterTables.Folder));
}

using KelGameLogic;

namespace Core;

public sealed partial class UserData
{
    /// <summary>What the next download fetches.</summary>
    public List<DownloadInfo> DownloadList { get; private set; } = [];

    /// <summary>What it only has to unpack.</summary>
    public List<ThreadTaskInfo> ThreadTaskList { get; private set; } = [];

    /// <summary>The content that the server offers; null once the game uses it.</summary>
    public AssetBundleSummary? NewSummary { get; set; }

    public bool NeedDLC => DownloadList.Count + ThreadTaskList.Count > 0;

    public void ClearDLC() => (DownloadList, ThreadTaskList) = ([], []);

    /// <summary>
    /// Finds out what of the server's content is missing here, and deletes what is old. What is here, or the player has agreed to
    /// download, stays on this machine like what everybody gets.
    /// </summary>
    /// <param name="currentSummary">What the archives on this machine belong to.</param>
    public void InitDLCInfo(AssetBundleSummary currentSummary, AssetBundleSummary newSummary)
    {
        NewSummary = newSummary;
        ClearDLC();
        var former = currentSummary.HashTables;
        var here = FindArchives();
        foreach (var archive in newSummary.HashTables.Values)
            archive.MarkDownload |= former.GetValueOrDefault(archive.FileName)?.MarkDownload == true
                || (!archive.IsInitialDlcPack && here.Contains(archive.FileName));
        // From here on old archives must not be taken for new ones, even if the game ends at once.
        foreach (string name in here)
            if (newSummary.HashTables.GetValueOrDefault(name)?.Hash is not { } hash
                || former.GetValueOrDefault(name)?.Hash != hash) new DLCFileData(name).DeleteAssets();
        newSummary.Save();
        foreach (string name in FindArchives().Union(newSummary.HashTables.Values.Where(static archive => archive.NeedDownload)
            .Select(static archive => archive.FileName)))
        {
            var file = new DLCFileData(name);
            if (file.HasCompressFile) ThreadTaskList.Add(file.CreateDecompressInfo());
            else if (!file.HasFolder) DownloadList.Add(file.CreateDownLoadInfo(newSummary.HashTables[name].Size));
        }
    }

    /// <summary>The archives that a mission needs and that nobody has agreed to download yet.</summary>
    public static List<DownloadInfo> GenerateLazyDownLoadList(uint missionID)
    {
        if (AssetBundleManager.Instance.Summary is not { } summary || GenerateAllLazyDownloadList().Count == 0) return [];
        var needed = ClientMstDataManager.Instance.GenerateMissionMstDataTree(missionID).Lists.SelectMany(static references =>
            references);
        return [.. needed.SelectMany(BundleRootNames).SelectMany(summary.GetFilesNeedToDownload).Distinct()
            .Select(name => new DLCFileData(name).CreateDownLoadInfo(summary.HashTables[name].Size))];
    }

    /// <summary>All archives that nobody has agreed to download yet.</summary>
    public static List<DownloadInfo> GenerateAllLazyDownloadList() => AssetBundleManager.Instance.Summary is not { } summary ? []
        : [.. summary.HashTables.Values.Where(static archive => !archive.NeedDownload)
            .Select(static archive => new DLCFileData(archive.FileName).CreateDownLoadInfo(archive.Size))];

    /// <summary>The archives of which something is here.</summary>
    static List<string> FindArchives()
    {
        foreach (string folder in new[] { DataFolder.Root, GameUtilities.DLCFolderPath, GameUtilities.BundleFolder })
        {
            Directory.CreateDirectory(folder);
            Unfinished.CleanUp(folder);
        }
        var archives = Directory.EnumerateFiles(GameUtilities.DLCFolderPath, "*" + AssetBundleCompressTool.CompressionExtension);
        var folders = Directory.EnumerateDirectories(GameUtilities.BundleFolder).Where(static path => !Unfinished.Is(path));
        return [.. archives.Select(static path => Path.GetFileNameWithoutExtension(path)!)
            .Union(folders.Select(static path => Path.GetFileName(path)!))];
    }

    /// <summary>The bundles that show what a record describes.</summary>
    static string[] BundleRootNames(MstRef reference) => reference.RecordClass.Name switch
    {
        nameof(CreepMstData) => [BundleNameUtil.GetCreepAssetName(reference.Id)],
        nameof(HeroMstData) => [BundleNameUtil.GetHeroAssetName(reference.Id)],
        nameof(LevelData) => [$"leveldata_{reference.Id}"],
        nameof(MissionData) => [$"missiondata_{reference.Id}"],
        nameof(ActionData) => [$"actiondata_{reference.Id}", $"actiondatainput_{reference.Id}"],
        _ => [],
    };
}

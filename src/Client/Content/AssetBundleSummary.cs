using System.Collections;
using System.Globalization;
using KelGameLogic;
using Tamrel.Network;
using static Vorsk.Client.LocalFileManager;

namespace Vorsk.Client;

/// <summary>What content there is beyond the game itself: the bundles, and the archives that bring them.</summary>
public sealed class AssetBundleSummary
{
    public const string FileName = GameUtilities.AssetBundleSummaryFileName;

    OrderedDictionary<string, AssetBundleInfo> bundles = [];

    /// <summary>The archives by their names, which are those of the bundles in them.</summary>
    public OrderedDictionary<string, ArchiveInfo> HashTables { get; private set; } = [];

    /// <summary>It tells of what came with the game.</summary>
    public bool IsFromStreamingAssets { get; set; }

    /// <summary>Reads the summary of what is installed.</summary>
    /// <param name="withDataPool">With the bundles, not only the archives.</param>
    /// <returns>False if there is none.</returns>
    public bool Init(bool withDataPool) => InitFrom(GameUtilities.BundleFolder, withDataPool);

    /// <summary>Reads the summary that was downloaded last.</summary>
    public bool InitWithDLCData(bool withDataPool) => InitFrom(GameUtilities.DLCFolderPath, withDataPool);

    /// <summary>
    /// Reads the summary that came with the game. Without one it knows nothing, and bundles are found by their names.
    /// </summary>
    public IEnumerator InitWithTutorialData(bool withDataPool)
    {
        IsFromStreamingAssets = true;
        var reading = Task.Run(static () => LocalFileManager.Load(FileName, LocalFileManager.RelativePaths.StreamingAssets));
        yield return reading;
        Read(reading.Result, withDataPool);
    }

    /// <summary>Whether a file holds a summary. One that can't be read doesn't mean that there is no content.</summary>
    public static bool IsWhole(string path) =>
        ReadText(path) is { } text && JsonText.FromJson(text)?.ContainsKey("files") == true;

    /// <summary>
    /// What the archives on this machine belong to. If that was damaged, the summary that came last tells the same, apart from
    /// what the player has agreed to download.
    /// </summary>
    public static AssetBundleSummary LoadInstalled()
    {
        var summary = new AssetBundleSummary();
        string[] folders = [GameUtilities.BundleFolder, GameUtilities.DLCFolderPath];
        if (folders.Select(static folder => Path.Join(folder, FileName)).FirstOrDefault(IsWhole) is { } path)
            summary.Read(ReadText(path)!, withDataPool: true);
        return summary;
    }

    /// <summary>What this machine has of an archive is damaged. Whoever looks next for what is missing fetches it again.</summary>
    public static void Forget(string archiveName)
    {
        var installed = LoadInstalled();
        if (!installed.HashTables.TryGetValue(archiveName, out var archive)) return;
        Log.Warning($"{archiveName} is damaged and will be fetched again.");
        archive.Hash = "";
        installed.Save();
    }

    /// <returns>Whether the text told anything.</returns>
    public bool Read(string text, bool withDataPool)
    {
        if (JsonText.FromJson(text) is not { } document) return false;
        Deserialize(document, withDataPool);
        return true;
    }

    public void Deserialize(IReadOnlyDictionary<string, object?> document, bool withDataPool)
    {
        if (withDataPool && document.ContainsKey("data")) ReadBundles(List(document, "data"));
        if (document.ContainsKey("files")) ReadArchives(document);
    }

    public void Save() => Save(GameUtilities.BundleFolder, FileName);

    public void Save(string folderPath, string fileName) =>
        LocalFileManager.SaveToDirectory(folderPath, fileName, JsonText.ToJson(Serialize()));

    public string? GetFolderName(string bundleName) => bundles.GetValueOrDefault(bundleName)?.FolderName;

    /// <summary>The names of all bundles that this one needs; null if it is unknown or tells none.</summary>
    public IReadOnlyList<string>? GetAllDependencies(string bundleName) =>
        bundles.GetValueOrDefault(bundleName)?.DependBundleNames;

    public bool NeedDownload(string archiveName)
    {
        if (HashTables.TryGetValue(archiveName, out var archive)) return archive.NeedDownload;
        Log.Warning($"can not find archive name {archiveName}");
        return false;
    }

    public void MarkDownload(string archiveName)
    {
        if (HashTables.TryGetValue(archiveName, out var archive)) archive.MarkDownload = true;
        else Log.Warning($"can not find {archiveName} in assetbundle summary.");
    }

    /// <summary>Marks the archives of files that the player has agreed to download, and keeps that.</summary>
    public void UpdateMarkDownloads(IReadOnlyCollection<string> fileNames)
    {
        foreach (string file in fileNames) MarkDownload(file.Replace(".zip", ""));
        if (fileNames.Count > 0) Save();
    }

    /// <summary>The archives still to be asked for before a bundle can be used.</summary>
    public List<string> GetFilesNeedToDownload(string rootName) => !HashTables.ContainsKey(rootName) ? []
        : [.. (GetAllDependencies(rootName) ?? []).Prepend(rootName).Distinct()
            .Where(name => HashTables.TryGetValue(name, out var archive) && !archive.NeedDownload)];

    /// <summary>Null if there is no such file or it holds no text.</summary>
    static string? ReadText(string path)
    {
        try { return File.Exists(path) ? TextEnvelope.Decode(File.ReadAllBytes(path)) : null; }
        catch (InvalidDataException) { return null; }
    }

    bool InitFrom(string folder, bool withDataPool)
    {
        IsFromStreamingAssets = false;
        return Read(LocalFileManager.LoadFromDirectory(folder, FileName), withDataPool);
    }

    void ReadBundles(IReadOnlyList<object?> rows)
    {
        bundles = [];
        foreach (var row in rows.OfType<IReadOnlyDictionary<string, object?>>())
        {
            if (Text(row.GetValueOrDefault("bundle_name")) is not { } name) continue;
            string? folder = Text(row.GetValueOrDefault("folder_name"));
            if (!IsPlainName(name) || (folder is not null && !folder.Split('/').All(IsPlainName)))
            {
                Log.Error($"The summary of bundles names '{folder}/{name}', which is no place for one.");
                continue;
            }
            var needed = row.GetValueOrDefault("depend_bundle_names") is null ? null : List(row, "depend_bundle_names");
            bundles.TryAdd(name, new(name, folder, needed?.Select(Text).OfType<string>().ToList()));
        }
    }

    void ReadArchives(IReadOnlyDictionary<string, object?> document)
    {
        HashTables = [];
        var (files, hashes, sizes) = (List(document, "files"), List(document, "hashes"), List(document, "size"));
        var (initial, marked) = (List(document, "initialdlc"), List(document, "markdownload"));
        for (int i = 0; i < files.Count; i++)
        {
            if (Text(files[i]) is not { } name) continue;
            if (IsPlainName(name))
                HashTables.TryAdd(name, new(name)
                {
                    Hash = Text(hashes.ElementAtOrDefault(i)) ?? "",
                    Size = sizes.ElementAtOrDefault(i) as long? ?? 0,
                    IsInitialDlcPack = initial.ElementAtOrDefault(i) is true,
                    MarkDownload = marked.ElementAtOrDefault(i) is true,
                });
            else Log.Error($"The summary of bundles names an archive '{name}', which is no name for a file.");
        }
    }

    Dictionary<string, object?> Serialize() => new()
    {
        ["data"] = bundles.Values.Select(static bundle => new Dictionary<string, object?>
        {
            ["bundle_name"] = bundle.BundleName,
            ["depend_bundle_names"] = bundle.DependBundleNames,
            ["folder_name"] = bundle.FolderName,
        }),
        ["files"] = HashTables.Keys,
        ["hashes"] = HashTables.Values.Select(static archive => archive.Hash),
        ["size"] = HashTables.Values.Select(static archive => archive.Size),
        ["initialdlc"] = HashTables.Values.Select(static archive => archive.IsInitialDlcPack),
        ["markdownload"] = HashTables.Values.Select(static archive => archive.MarkDownload),
    };

    static IReadOnlyList<object?> List(IReadOnlyDictionary<string, object?> owner, string name) =>
        owner.GetValueOrDefault(name) as IReadOnlyList<object?> ?? [];

    static string? Text(object? value) =>
        Convert.ToString(value, CultureInfo.InvariantCulture) is { Length: > 0 } text ? text : null;
}

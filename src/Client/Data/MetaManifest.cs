using System.Text;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The data files that the server offers: tables and texts.</summary>
public sealed class MetaManifest
{
    const string FileName = GameUtilities.MetaDataManifestFileName;

    MetaManifest(IReadOnlyList<object?> entries)
    {
        foreach (var entry in entries.OfType<IReadOnlyDictionary<string, object?>>())
        {
            var info = new MetaArchiveInfo(NameIn(entry.GetValueOrDefault("filename") as string))
            {
                EncryptedHash = entry.GetValueOrDefault("encryptedMd5") as string ?? "",
                Size = entry.GetValueOrDefault("originalFileSize") as long? ?? 0,
                OriginHash = entry.GetValueOrDefault("originalMd5") as string ?? "",
            };
            if (!LocalFileManager.IsPlainName(info.FileName)) continue;
            if (!HashMap.TryAdd(info.FileName, info)) Log.Warning($"hash map already contains key {info.FileName}");
        }
    }

    public OrderedDictionary<string, MetaArchiveInfo> HashMap { get; } = new(64);

    /// <summary>Null if the folder has no manifest that can be read; that says nothing about which files there are.</summary>
    public static MetaManifest? Load(string folder)
    {
        string path = Path.Join(folder, FileName);
        if (File.Exists(path)) return Read(path);
        Log.Warning($"can not find meta manifest file {path}");
        return null;
    }

    public static MetaManifest? Read(string path) =>
        JsonText.FromJson(File.ReadAllText(path, Encoding.UTF8))?.GetValueOrDefault("entries") is IReadOnlyList<object?> entries
            ? new(entries)
            : null;

    /// <summary>The second part of a path such as "data/HeroMaster.json".</summary>
    static string NameIn(string? path) => path?.Split('/', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(1) ?? "";
}

/// <summary>A data file as the server has it.</summary>
public sealed record MetaArchiveInfo(string FileName)
{
    /// <summary>Bytes before it was packed.</summary>
    public long Size { get; init; }

    /// <summary>The MD5 of the file as it is sent and stored.</summary>
    public string EncryptedHash { get; init; } = "";

    /// <summary>The MD5 of what is in it.</summary>
    public string OriginHash { get; init; } = "";

    bool IsText => FileName.Contains("localization");

    /// <summary>Whether a file has exactly this content.</summary>
    public bool IsSameAs(string path) => File.Exists(path) && DownloadInfo.GetChecksum(path) == EncryptedHash;

    public DownloadInfo CreateDownloadInfo()
    {
        if (Size <= 0) Log.Error($"size is 0 for {FileName}");
        var network = NetworkManager.Instance;
        return new(IsText ? network.LocalizationBaseURL : network.MetaDataBaseURL, FileName, GameUtilities.MetaDataFolder)
        {
            Size = Size,
            IsWhole = IsSameAs,
        };
    }
}

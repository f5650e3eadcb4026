using System.IO.Compression;

namespace Vorsk.ContentBuild.Downloads;

/// <summary>
/// Packs files into archives for clients to fetch. The same files make the same archive, whenever and wherever.
/// </summary>
static class AssetBundleCompressTool
{
    public const string COMPRESSION_EXTENSION = ".zip";

    public static readonly DateTime ResetDateTime = new(1981, 6, 29, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Packs a single file into an archive of its name.</summary>
    public static void ZipFile(string filePath, string targetFolder)
    {
        if (File.Exists(filePath)) ZipFiles([filePath], Path.GetFileNameWithoutExtension(filePath), targetFolder);
        else Console.Error.WriteLine($"{filePath} not exists.");
    }

    /// <summary>Folders aren't kept: the archive holds all files side by side.</summary>
    /// <param name="zipFileName">Without its extension.</param>
    public static void ZipFiles(IEnumerable<string> filePaths, string zipFileName, string zipPath)
    {
        string archivePath = Path.Combine(zipPath, zipFileName + COMPRESSION_EXTENSION);
        using (var archive = new ZipArchive(File.Create(archivePath), ZipArchiveMode.Create))
        {
            foreach (string file in filePaths)
            {
                if (File.Exists(file)) Add(archive, file);
                else Console.Error.WriteLine($"file not exist {file}");
            }
        }
        ResetTime(archivePath);
    }

    static void Add(ZipArchive archive, string file)
    {
        ResetTime(file);
        var entry = archive.CreateEntry(Path.GetFileName(file));
        entry.LastWriteTime = new DateTimeOffset(ResetDateTime);
        using var source = File.OpenRead(file);
        using var target = entry.Open();
        source.CopyTo(target);
    }

    public static void ResetTime(string filePath)
    {
        if (!File.Exists(filePath)) return;
        File.SetCreationTimeUtc(filePath, ResetDateTime);
        File.SetLastWriteTimeUtc(filePath, ResetDateTime);
    }
}

using System.IO.Compression;
using System.IO.Hashing;

namespace Vorsk.Client;

/// <summary>Unpacks the archives in which content travels.</summary>
public static class AssetBundleCompressTool
{
    public const string CompressionExtension = ".zip";

    /// <summary>Puts what an archive holds in place of a folder, once all of it is unpacked.</summary>
    /// <exception cref="InvalidDataException">The archive is damaged.</exception>
    /// <exception cref="OperationCanceledException">It was stopped, and the folder is as it was.</exception>
    public static void DecompressToDirectory(string targetPath, string zipFilePath, CancellationToken stop = default)
    {
        string beside = Unfinished.Beside(targetPath);
        try
        {
            if (Directory.Exists(beside)) Directory.Delete(beside, recursive: true);
            Directory.CreateDirectory(beside);
            using (var archive = ZipFile.OpenRead(zipFilePath))
                foreach (var entry in archive.Entries)
                {
                    stop.ThrowIfCancellationRequested();
                    Extract(entry, beside);
                }
            stop.ThrowIfCancellationRequested();
            if (Directory.Exists(targetPath)) Directory.Delete(targetPath, recursive: true);
            Directory.Move(beside, targetPath);
        }
        finally
        {
            if (Directory.Exists(beside)) Directory.Delete(beside, recursive: true);
        }
    }

    static void Extract(ZipArchiveEntry entry, string folder)
    {
        string path = Path.GetFullPath(Path.Join(folder, entry.FullName));
        if (!path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
        {
            Log.Warning($"{entry.FullName} leads out of its archive and was left out.");
            return;
        }
        bool isFolder = entry.Name.Length == 0;
        Directory.CreateDirectory(isFolder ? path : Path.GetDirectoryName(path)!);
        if (isFolder) return;
        using (var from = entry.Open())
        using (var to = File.Create(path)) from.CopyTo(to);
        if (GetChecksum(path) != entry.Crc32) throw new InvalidDataException($"{entry.FullName} is damaged.");
    }

    /// <summary>The reader of archives leaves it to us to compare what they say of themselves.</summary>
    static uint GetChecksum(string path)
    {
        var checksum = new Crc32();
        using (var file = File.OpenRead(path)) checksum.Append(file);
        return checksum.GetCurrentHashAsUInt32();
    }
}

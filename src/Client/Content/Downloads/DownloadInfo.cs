using System.Security.Cryptography;

namespace Vorsk.Client;

/// <summary>A file to fetch, and where it goes.</summary>
/// <param name="BaseURL">The file's name follows it directly.</param>
public sealed record DownloadInfo(string BaseURL, string FileName, string TargetFolderPath)
{
    /// <summary>The name that it gets here.</summary>
    public string TargetName { get; init; } = FileName;

    /// <summary>In bytes, to show how far the download is; 0 if nobody knows.</summary>
    public long Size { get; init; }

    /// <summary>An archive is unpacked into this folder, and then deleted.</summary>
    public string? DecompressFolderPath { get; init; }

    /// <summary>Looks at the file before it takes its place; false for one that didn't arrive whole.</summary>
    public Predicate<string> IsWhole { get; init; } = static _ => true;

    public string URL => BaseURL + FileName;
    public string TargetPath => Path.Join(TargetFolderPath, TargetName);

    /// <summary>The digest by which lists of files know a content: MD5 in small hexadecimal digits.</summary>
    public static string GetChecksum(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }
}

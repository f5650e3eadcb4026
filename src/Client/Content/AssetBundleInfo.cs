namespace Vorsk.Client;

/// <summary>A bundle that a summary knows.</summary>
/// <param name="FolderName">Where it lies in the folder of all bundles, if not directly.</param>
/// <param name="DependBundleNames">All bundles that it needs, also those that others need for it.</param>
public sealed record AssetBundleInfo(string BundleName, string? FolderName, IReadOnlyList<string>? DependBundleNames);

/// <summary>A file that brings a bundle to this device.</summary>
public sealed record ArchiveInfo(string FileName)
{
    /// <summary>Changes with the content.</summary>
    public string Hash { get; set; } = "";
    public long Size { get; init; }

    /// <summary>Every device gets it.</summary>
    public bool IsInitialDlcPack { get; init; }

    /// <summary>The player has agreed to its download.</summary>
    public bool MarkDownload { get; set; }

    /// <summary>Whether it belongs on this device.</summary>
    public bool NeedDownload => IsInitialDlcPack || MarkDownload;
}

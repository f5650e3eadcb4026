using static Vorsk.Client.LocalFileManager;

namespace Vorsk.Client;

/// <summary>Where downloaded content, master data and texts lie, and the names under which they are asked for.</summary>
public static partial class GameUtilities
{
    const string BundleFolderName = "bundles";

    /// <summary>The content server keeps what all kinds of device share under this name.</summary>
    public const string Platform = "Android";
    public const string MetaDataManifestFileName = "manifest.json";
    public const string AssetBundleSummaryFileName = "manifest.json";
    public const string MstDataFolderName = "gdmstdata";
    public const string ResourceBuildInfo = "BuildInfo";
    public const string DLCVersionResourcePath = "DLCVersionData";

    /// <summary>The files that came with the game.</summary>
    public static string StreamingAssetsFolderPath => GetRelativePath(RelativePaths.StreamingAssets);
    public static string StreamingAssetBundleFolderPath => Path.Combine(StreamingAssetsFolderPath, BundleFolderName);

    public static string BundleFolder => DataFolder.Get(BundleFolderName);
    public static string DLCFolderPath => DataFolder.Get("DLC");
    public static string MetaDataFolder => DataFolder.Get("MetaData");
    public static string LocalizationFolder => DataFolder.Get("Localization");
}

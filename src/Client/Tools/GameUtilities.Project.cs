using System.Reflection;

namespace Vorsk.Client;

/// <summary>Where the tools that build downloadable content read and write, seen from the folder of the project.</summary>
public static partial class GameUtilities
{
    // Spare: for such tools. The game's own content is built by src/ContentBuild.
    const string Assets = "Assets";

    public const string AssetDataBaseSpriteSheetFolderPath = $"{Assets}/VORSK/spritesheets/";
    public const string EditorDLCVersionDataPath = $"{Assets}/VORSK/Resources/DLCVersionData.asset";
    public const string BuildInfoPath = $"{Assets}/VORSK/Resources/BuildInfo.asset";

    public static string EditorProjectFolderPath => Path.GetDirectoryName(DataPath)!;
    public static string EditorDLCFolderPath => Path.Combine(EditorProjectFolderPath, "DLC");
    public static string BundleBuildFolder => Path.Combine(EditorProjectFolderPath, BundleFolderName);
    public static string EditorGDDataAbsolutePath => Path.Combine(DataPath, "VORSK", "GameDesigner", "GDData");
    public static string TutorialResourceFolderAbsolute => Path.Combine(DataPath, "VORSK", "Resources", "tutorial");
    public static string SharedMaterialFolderAbsolute => Path.Combine(DataPath, "VORSK", "Materials");

    static string DataPath => ContentFolder.Roots[0];

    public static string GetEditorStreamingAssetsFolderPath(bool absolutePath) =>
        absolutePath ? Path.Combine(DataPath, "StreamingAssets") : $"{Assets}/StreamingAssets";

    public static string GetEditorToBundleFolder(bool absolutePath) =>
        absolutePath ? Path.Combine(DataPath, "VORSK", "ToBundle") : $"{Assets}/VORSK/ToBundle";

    /// <summary>The place on this machine of a path that is seen from the project's folder.</summary>
    public static string AssetDataBasePathToAbsPath(string assetdatabasePath) =>
        Path.Combine(EditorProjectFolderPath, assetdatabasePath.Replace('/', Path.DirectorySeparatorChar));

    /// <summary>The path as seen from the project's folder; one that lies elsewhere stays as it is.</summary>
    public static string AbsPathToAssetDataBasePath(string absPath) =>
        absPath.Replace(EditorProjectFolderPath + Path.DirectorySeparatorChar, "").Replace(Path.DirectorySeparatorChar, '/');

    /// <summary>The file in which a tool keeps how the nodes of a record are laid out.</summary>
    /// <param name="member">The record's member.</param>
    /// <param name="toText">Tells members of the same name apart by their value.</param>
    public static string GetNodePositionFileName(MemberInfo member, object value, Func<object, string>? toText = null) =>
        $"{member.Name}{(toText is null ? "" : $"_{toText(value)}")}.txt";
}

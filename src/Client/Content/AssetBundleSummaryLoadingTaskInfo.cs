using System.Collections;

namespace Vorsk.Client;

/// <summary>Reads the summary of a folder on another thread.</summary>
public sealed class AssetBundleSummaryLoadingTaskInfo(string folderPath, bool withDataPool) : ThreadTaskInfo
{
    /// <summary>Empty if the folder has none.</summary>
    public AssetBundleSummary Summary { get; } = new();

    protected override IEnumerator TaskMain
    {
        get
        {
            string text = LocalFileManager.LoadFromDirectory(folderPath, AssetBundleSummary.FileName);
            if (text.Length == 0) Log.Warning($"asset bundle summary empty {folderPath}/{AssetBundleSummary.FileName}");
            else Summary.Read(text, withDataPool);
            yield return null;
        }
    }
}

using System.Collections;

namespace Vorsk.Client;

/// <summary>Unpacks an archive on another thread and deletes it. A damaged one goes too, so that it is fetched again.</summary>
public sealed class DecompressTaskInfo(string targetFolderPath, string filePath) : ThreadTaskInfo
{
    protected override IEnumerator TaskMain
    {
        get
        {
            try { AssetBundleCompressTool.DecompressToDirectory(targetFolderPath, filePath); }
            finally { LocalFileManager.DeleteFromDirectory(filePath); }
            yield break;
        }
    }

    public override string ToString() => $"[DecompressInfo: FilePath={filePath} TargetFolderPath={targetFolderPath}]";
}

using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Unpacks an archive on another thread and deletes it. A damaged one goes too, so that it is fetched again; one whose task was
/// cancelled stays for the next.
/// </summary>
public sealed class DecompressTaskInfo(string targetFolderPath, string filePath) : ThreadTaskInfo
{
    readonly CancellationTokenSource stop = new();

    public override void Cancel()
    {
        stop.Cancel();
        base.Cancel();
    }

    protected override IEnumerator TaskMain
    {
        get
        {
            try { AssetBundleCompressTool.DecompressToDirectory(targetFolderPath, filePath, stop.Token); }
            catch (OperationCanceledException) { }
            finally { if (!stop.IsCancellationRequested) LocalFileManager.DeleteFromDirectory(filePath); }
            yield break;
        }
    }

    public override string ToString() => $"[DecompressInfo: FilePath={filePath} TargetFolderPath={targetFolderPath}]";
}

using System.Collections;
using static Vorsk.Client.GameUtilities;

namespace Vorsk.Client;

/// <summary>
/// Fetches files, some at once, and shows how far that is; then unpacks the archives among them and does what else was added, on
/// other threads. After a failure nothing is written any more when it ends.
/// </summary>
/// <param name="host">Runs everything, and must outlive the scene that is shown.</param>
/// <param name="uiText">Shown while files are unpacked.</param>
/// <param name="onDownLoadFinished">Called when all files are there, but not yet unpacked.</param>
public sealed class DownLoadFlow(Component host, bool withUI, string uiText = "", Action? onDownLoadFinished = null) : Flow
{
    const int MaxConcurrentDownloadCount = 15;

    readonly List<DownloadInfo> downloadInfoList = [];
    readonly List<SingleDownloadFlow> running = [];
    readonly ThreadTasksFlow threadTasksFlow = new(withUI, uiText);
    int started, finished;
    long finishedBytes;
    bool hasDiskTrouble;

    /// <summary>Some of it is missing. Whoever began the download offers to try again.</summary>
    public bool DownloadFailed { get; private set; }

    /// <summary>The key of what the player reads after a failure.</summary>
    public string Trouble => TroubleOf(hasDiskTrouble);

    /// <inheritdoc cref="Trouble"/>
    public static string TroubleOf(bool isDisk) => isDisk ? "#MBOX_MSG_DISKACCESSERROR" : "#MBOX_MSG_ERRORDLC";

    public static bool IsDiskTrouble(Exception fault) => fault is IOException or UnauthorizedAccessException;

    /// <summary>A machine without any network can still reach its own server.</summary>
    bool IsOutOfReach =>
        !Connectivity.IsInternetAvailable && downloadInfoList.Exists(static info => !new Uri(info.BaseURL).IsLoopback);

    public void AddDownload(DownloadInfo info) => downloadInfoList.Add(info);
    public void AddDownloads(IEnumerable<DownloadInfo> infos) => downloadInfoList.AddRange(infos);
    public void AddThreadTaskInfo(ThreadTaskInfo task) => threadTasksFlow.AddTaskInfo(task);
    public void AddThreadTaskInfoList(IEnumerable<ThreadTaskInfo> tasks) => threadTasksFlow.AddTaskInfoList(tasks);

    public override void Kill()
    {
        base.Kill();
        StopAll();
        threadTasksFlow.Kill();
    }

    protected override IEnumerator Main()
    {
        yield return FetchAll();
        if (DownloadFailed) yield break;
        onDownLoadFinished?.Invoke();
        yield return DoTasks();
        DownloadFailed = threadTasksFlow.HasFailed;
    }

    IEnumerator FetchAll()
    {
        try
        {
            do
            {
                if (IsOutOfReach) Fail();
                running.RemoveAll(Collect);
                while (!DownloadFailed && started < downloadInfoList.Count
                    && running.Count < MaxConcurrentDownloadCount) StartNext();
                if (withUI) ShowProgress();
                yield return null;
            }
            while (running.Count > 0 || (!DownloadFailed && started < downloadInfoList.Count));
        }
        // Whoever waits for the files may have gone.
        finally { StopAll(); }
    }

    IEnumerator DoTasks()
    {
        threadTasksFlow.OnException += fault => hasDiskTrouble |= IsDiskTrouble(fault);
        threadTasksFlow.AllTaskAdded();
        threadTasksFlow.Start(host);
        try
        {
            while (threadTasksFlow.IsFlowRunning) yield return null;
        }
        finally { threadTasksFlow.Kill(); }
    }

    void StartNext()
    {
        var download = new SingleDownloadFlow(downloadInfoList[started++]);
        running.Add(download);
        download.Start(host);
    }

    /// <returns>Whether the download has ended.</returns>
    bool Collect(SingleDownloadFlow download)
    {
        if (download.IsFlowRunning) return false;
        hasDiskTrouble |= download.HasDiskTrouble;
        if (download.HasError) Fail();
        finished++;
        finishedBytes += download.DownloadedBytes;
        if (download.Info.DecompressFolderPath is { } folder)
            AddThreadTaskInfo(new DecompressTaskInfo(folder, download.Info.TargetPath));
        return true;
    }

    void Fail()
    {
        DownloadFailed = true;
        StopAll();
    }

    void StopAll()
    {
        foreach (var download in running) download.Kill();
    }

    void ShowProgress()
    {
        long total = downloadInfoList.Sum(static info => info.Size);
        // Files may be larger than was announced.
        long here = Math.Min(total, finishedBytes + running.Sum(static download => download.DownloadedBytes));
        int files = downloadInfoList.Count;
        LoadingOverlay.SetDownloadText(true);
        if (total > 0) LoadingOverlay.SetProgress((float)here / total,
            $"{GetSizeText((ulong)here)} / {GetSizeText((ulong)total)}", $"{finished} / {files}");
        else LoadingOverlay.SetProgress(files == 0 ? 0 : (float)finished / files, $"{finished} / {files}", "");
    }
}

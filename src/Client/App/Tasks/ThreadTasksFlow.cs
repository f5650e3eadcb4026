using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Runs tasks in the order in which they were added, some of them at once, until all are done and <see cref="AllTaskAdded"/> has
/// said that no more will come.
/// </summary>
/// <param name="withUI">Whether the loading bar shows how many have started.</param>
public sealed class ThreadTasksFlow(bool withUI, string uiText) : Flow
{
    const int MaxThreadCount = 20;
    readonly List<ThreadTaskInfo> infoList = [];
    readonly List<ThreadTaskInfo> runningList = [];
    bool allTaskAdded;
    int next;

    /// <summary>Whether a task has failed or was cancelled, so that its results are missing.</summary>
    public bool HasFailed { get; private set; }

    public void AddTaskInfo(ThreadTaskInfo task) => infoList.Add(task);

    public void AddTaskInfoList(IEnumerable<ThreadTaskInfo> tasks) => infoList.AddRange(tasks);

    public void AllTaskAdded() => allTaskAdded = true;

    public override void Kill()
    {
        base.Kill();
        foreach (var task in infoList) task.Cancel();
    }

    protected override void HandleException(Exception exception)
    {
        HasFailed = true;
        base.HandleException(exception);
    }

    protected override IEnumerator Main()
    {
        bool completed;
        do
        {
            runningList.RemoveAll(Collect);
            Launch();
            completed = runningList.Count == 0 && allTaskAdded;
            if (allTaskAdded && withUI) ShowProgress();
            yield return null;
        }
        while (!completed);
    }

    /// <returns>Whether the task has ended.</returns>
    bool Collect(ThreadTaskInfo task)
    {
        if (task.Task is not { State: > WorkerState.Running } ended) return false;
        HasFailed |= !task.IsDone;
        if (task.IsDone) task.OnDone();
        else if (ended.Fault is { } fault) FireExceptionEvent(fault);
        task.Clear();
        return true;
    }

    void Launch()
    {
        for (; next < infoList.Count && runningList.Count < MaxThreadCount; next++)
        {
            infoList[next].Start();
            runningList.Add(infoList[next]);
        }
    }

    void ShowProgress()
    {
        LoadingOverlay.SetDownloadText(false);
        LoadingOverlay.SetProgress(infoList.Count == 0 ? 0 : (next - 1f) / infoList.Count, uiText, "");
    }
}

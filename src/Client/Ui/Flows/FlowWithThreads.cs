using System.Collections;

namespace Vorsk.Client;

/// <summary>Runs flows one after the other while tasks work on other threads, and ends when both are done.</summary>
/// <param name="host">Runs the tasks.</param>
/// <param name="message">Shown on the loading bar after each flow; empty to leave the bar alone.</param>
/// <param name="taskText">Shown there while the tasks run; empty to leave the bar alone.</param>
public sealed class FlowWithThreads(Component host, string message, string taskText) : Flow
{
    readonly List<Flow> flowList = [];
    readonly ThreadTasksFlow threadTasksFlow = new(taskText.Length > 0, taskText);

    /// <summary>Whether a task has failed or was cancelled.</summary>
    public bool HasFailed => threadTasksFlow.HasFailed;

    public void AddFlow(Flow flow) => flowList.Add(flow);
    public void AddFlow(IEnumerator routine) => AddFlow(new Flow(routine));
    public void AddFlows(IEnumerable<Flow> flows) => flowList.AddRange(flows);

    /// <summary>Hands over tasks before the flow starts.</summary>
    public void AddThreadTaskInfoList(IReadOnlyList<ThreadTaskInfo>? tasks)
    {
        if (tasks is not null) threadTasksFlow.AddTaskInfoList(tasks);
    }

    public void AllTaskAdded() => threadTasksFlow.AllTaskAdded();

    protected override IEnumerator Main()
    {
        threadTasksFlow.OnException += FireExceptionEvent;
        threadTasksFlow.Start(host);
        AllTaskAdded();
        for (int i = 0; i < flowList.Count; i++)
        {
            yield return flowList[i];
            if (message.Length == 0) continue;
            LoadingOverlay.SetDownloadText(false);
            LoadingOverlay.SetProgress((i + 1f) / flowList.Count, message, "");
        }
        while (threadTasksFlow.IsFlowRunning) yield return null;
    }
}

namespace Vorsk.Client;

/// <summary>Counts the tasks of a loading screen on its bar, which glides to each new count or jumps there.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LoadingUIManager : Component
{
    ProgressBarFlow? mainFlow;
    bool withFlow = true;

    public GameLoadingProgressBar ProgressBar { get; set; } = null!;

    /// <summary>Says what is loaded.</summary>
    public Label? LoadingText { get; set; }
    public int CurrentTask { get; private set; }
    public int TotalTask { get; private set; }

    public void UpdateLoadingText(string text) => LoadingText?.Text = text;

    /// <param name="glides">Whether the bar moves, or jumps.</param>
    public void StartProgressFlow(int taskCount, bool glides = true)
    {
        (TotalTask, withFlow, CurrentTask) = (taskCount, glides, 0);
        mainFlow?.Kill();
        if (glides) (mainFlow = new(ProgressBar, taskCount)).Start(this);
        else ProgressBar.MaxValue = taskCount;
    }

    /// <summary>One more task is done.</summary>
    public void UpdateProgressTask() => UpdateProgressTask(CurrentTask + 1);

    public void UpdateProgressTask(int currentTask)
    {
        CurrentTask = currentTask;
        if (withFlow && mainFlow is { IsFlowRunning: true }) mainFlow.UpdateValue(currentTask);
        else ProgressBar.Value = currentTask;
    }
}

using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Keeps a loading bar moving: it creeps on while a task lasts, never as far as the next one, and jumps there when the task is
/// done.
/// </summary>
/// <remarks>Spare: for code.</remarks>
public sealed class ProgressBarFlow : Flow
{
    readonly GameLoadingProgressBar bar;
    readonly int goal;
    int currentValue;
    bool valueUpdated;

    public ProgressBarFlow(GameLoadingProgressBar bar, int tasks)
    {
        this.bar = bar;
        bar.MaxValue = goal = tasks * bar.Step;
        bar.Value = 0;
    }

    /// <param name="completed">How many tasks are done.</param>
    public void UpdateValue(int completed) => (currentValue, valueUpdated) = (completed * bar.Step, true);

    protected override IEnumerator Main()
    {
        int shown = 0;
        while (goal > 0 && bar.Value != bar.MaxValue)
        {
            if (valueUpdated) shown = currentValue;
            valueUpdated = false;
            if (currentValue != bar.MaxValue && shown < currentValue + bar.Step - 1) shown++;
            bar.Value = shown;
            yield return null;
        }
    }
}

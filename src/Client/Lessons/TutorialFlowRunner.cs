namespace Core;

/// <summary>Walks through the steps of a flow.</summary>
public sealed class TutorialFlowRunner(TutorialManager manager)
{
    const string None = "INVALID";
    TutorialFlow? flow;
    int currentFlowIndex = -1;
    bool isSkipOnExit;

    /// <summary>The one reached last, or begun at.</summary>
    public string Checkpoint { get; private set; } = "";
    public bool IsRunning { get; private set; }

    /// <summary>The name of the present step.</summary>
    public string CurrentTutorialComponent => IsValidIndex(currentFlowIndex) ? flow!.Sequence[currentFlowIndex] : None;
    public TutorialComponent? CurrentStep => IsValidIndex(currentFlowIndex) ? flow!.Steps[CurrentTutorialComponent] : null;
    public bool IsFirstStep => IsRunning && currentFlowIndex == 0;
    public bool IsLastStep => IsRunning && currentFlowIndex + 1 == flow!.Sequence.Count;
    public bool IsFinished => flow is not null && currentFlowIndex >= flow.Sequence.Count;

    /// <summary>Begins at a checkpoint. A step between two goes on at an earlier one, an unknown name at the first.</summary>
    public void RunTutorialFlow(TutorialFlow lessons, string fromCheckpoint)
    {
        StopTutorialFlow();
        flow = lessons;
        flow.FlowRunner = this;
        IsRunning = true;
        Checkpoint = StartFor(fromCheckpoint);
        currentFlowIndex = IndexOf(Checkpoint) - 1;
        isSkipOnExit = true;
        Move(1, []);
    }

    public void StopTutorialFlow()
    {
        if (flow is null) return;
        flow.FlowRunner = null;
        IsRunning = false;
    }

    public void Next(bool skipOnExit, params object?[] entry)
    {
        isSkipOnExit = skipOnExit;
        Move(1, entry);
    }

    /// <summary>Goes to any step, also back. One that isn't there is ignored.</summary>
    public void NextTo(string step, bool skipOnExit, params object?[] entry)
    {
        if (IndexOf(step) is not (>= 0 and var index)) return;
        isSkipOnExit = skipOnExit;
        Move(index - currentFlowIndex, entry);
    }

    public void DoUpdate() => CurrentStep?.OnUpdate();

    public int IndexOf(string step)
    {
        for (int i = 0; i < flow?.Sequence.Count; i++)
            if (flow.Sequence[i] == step) return i;
        return -1;
    }

    public string ToAnalyticsFormat() => flow!.ToAnalyticsFormat(currentFlowIndex);

    public Dictionary<string, object?> ToAnalyticsDictionaryFormat() => new()
    {
        ["version"] = flow!.Version,
        ["total_steps"] = flow.Sequence.Count,
        ["step"] = currentFlowIndex,
        ["name"] = CurrentTutorialComponent,
    };

    bool IsValidIndex(int index) => index >= 0 && index < flow?.Sequence.Count;

    string StartFor(string wanted)
    {
        var checkpoints = flow!.Checkpoints;
        int place = IndexOf(wanted);
        string start = checkpoints.Contains(wanted) ? wanted
            : place < 0 ? checkpoints[0]
            : checkpoints.FirstOrDefault(checkpoint => IndexOf(checkpoint) <= place) ?? wanted;
        return IndexOf(start) < 0 ? checkpoints[0] : start;
    }

    void Move(int by, object?[] entry)
    {
        if (flow is null) return;
        string? previous = NameAt(currentFlowIndex), next = NameAt(currentFlowIndex + by);
        bool leaves = !isSkipOnExit;
        isSkipOnExit = false;
        if (leaves && CurrentStep is { } step)
        {
            step.OnExit(next, entry);
            manager.ReportToAnalytics(isStart: false);
        }
        currentFlowIndex += by;
        if (next is null) return;
        if (flow.Checkpoints.Contains(next))
        {
            Checkpoint = next;
            manager.Save();
        }
        manager.ReportToAnalytics(isStart: true);
        flow.Steps[next].OnEnter(previous, entry);
        if (next != nameof(TutorialComponents.END)) return;
        IsRunning = false;
        manager.OnReachedEnd();
        manager.Save();
    }

    string? NameAt(int index) => IsValidIndex(index) ? flow!.Sequence[index] : null;
}

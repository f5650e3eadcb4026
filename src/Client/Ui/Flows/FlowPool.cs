namespace Vorsk.Client;

/// <summary>
/// Pauses and resumes all flows that run for its object. A flow is added after it was started and leaves when it has ended.
/// </summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FlowPool : Component
{
    readonly List<Flow> flows = [];

    public void Add(Flow flow) => flows.Add(flow);

    public void Pause()
    {
        for (int i = 0; i < flows.Count; i++) flows[i].Pause();
    }

    public void Resume()
    {
        for (int i = 0; i < flows.Count; i++) flows[i].Resume();
    }

    protected override void Update() => flows.RemoveAll(static flow => !flow.IsFlowRunning);
}

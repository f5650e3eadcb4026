namespace Core;

/// <summary>A step of the lessons.</summary>
/// <param name="stepName">The name of one of the <see cref="TutorialComponents"/>.</param>
public abstract class TutorialComponent(TutorialFlow flow, string stepName)
{
    public TutorialFlow Flow => flow;
    public string StepName => stepName;

    /// <summary>The flow has made the step.</summary>
    public virtual void OnInit() { }

    /// <param name="previousStep">Null for the first one after a start.</param>
    /// <param name="entry">What the step before hands over.</param>
    public virtual void OnEnter(string? previousStep, object?[] entry) { }

    /// <summary>Once per frame.</summary>
    public virtual void OnUpdate() { }

    public virtual void OnExit(string? nextStep, object?[] entry) { }

    /// <summary>Goes on to the next step. Nothing may follow this call.</summary>
    public void Exit(params object?[] entry) => flow.FlowRunner?.Next(skipOnExit: false, entry);

    /// <summary>Goes on elsewhere; a step that the flow doesn't have is ignored.</summary>
    public void ExitTo(string step, params object?[] entry) => flow.FlowRunner?.NextTo(step, skipOnExit: false, entry);

    public Dictionary<string, object?> Serialize() => new() { ["stepname"] = stepName };
}

using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One objective of the level, as the player reads it.</summary>
public sealed class ObjectiveUIData
{
    const float AnimationDuration = 2;

    enum Display { None, Pending, Running, Over }

    Display display;
    float shownFor;

    public string Description { get; set; } = "";
    /// <summary>It is ticked off and goes when it is reached. Otherwise it counts as reached until its condition holds.</summary>
    public bool TriggerOnFinished { get; set; }
    public bool ShowOnPreConditionTriggered { get; set; }
    public ObjectiveKind ObjectiveTypeEnum { get; set; }

    /// <summary>Its condition has been asked since it was last written.</summary>
    public bool PreConditionTriggered { get; set; }
    public bool IsReached { get; private set; }

    public bool IsListed => display != Display.Over && (!ShowOnPreConditionTriggered || PreConditionTriggered);
    public bool IsPending => display == Display.Pending;
    public bool IsRunning => display == Display.Running;
    public bool IsTicked => TriggerOnFinished && IsReached && IsRunning;

    public void SetTriggered(bool triggered)
    {
        PreConditionTriggered = true;
        if (TriggerOnFinished && triggered != IsReached)
            display = (triggered, display) switch
            {
                (true, Display.None) => Display.Pending,
                (false, Display.Running) => Display.None,
                var (_, other) => other,
            };
        IsReached = triggered == TriggerOnFinished;
    }

    /// <summary>Begins to show that it was reached, if that is due.</summary>
    public bool Start()
    {
        if (display != Display.Pending) return false;
        (display, shownFor) = (Display.Running, 0);
        return true;
    }

    public void Advance(float seconds)
    {
        if (display == Display.Running && (shownFor += seconds) >= AnimationDuration) display = Display.Over;
    }
}

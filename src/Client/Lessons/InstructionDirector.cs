namespace Core;

/// <summary>Shows and hides objects at set times.</summary>
public sealed class InstructionDirector : InterfaceComponent
{
    List<InstructionStep> realSteps = [];
    double timeLast;
    float timeAccum;
    int lastIndex;
    bool isReady;

    public List<InstructionStep> Steps { get; set; } = [];
    public bool PlayOnStart { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>It begins with a step at time 0.</summary>
    public Action<InstructionDirector>? OnPlayCallback { get; set; }

    /// <summary>One of its steps has stopped it.</summary>
    public Action<InstructionDirector>? OnStopCallback { get; set; }

    /// <summary>From the beginning, also while it plays.</summary>
    public void Play()
    {
        if (!isReady) return;
        (timeAccum, timeLast, lastIndex, IsPlaying) = (0, Time.Now, 0, true);
    }

    public void Stop() => IsPlaying = false;

    protected override void Started()
    {
        realSteps = [.. Steps.OrderBy(static step => step.Time)];
        isReady = true;
        if (PlayOnStart) Play();
    }

    protected override void Update()
    {
        if (!IsPlaying) return;
        float from = timeAccum, passed = (float)(Time.Now - timeLast);
        (timeAccum, timeLast) = (from + passed, Time.Now);
        for (int i = lastIndex; i < realSteps.Count; i++)
        {
            float time = realSteps[i].Time;
            bool isFirst = from == 0 && time == 0;
            if (!isFirst && (time <= from || time > from + passed)) continue;
            if (isFirst) OnPlayCallback?.Invoke(this);
            Perform(realSteps[i]);
            lastIndex = i;
        }
    }

    void Perform(InstructionStep step)
    {
        switch (step.Operation)
        {
            case InstructionOperation.ActivateObject: step.Source.IfAlive()?.ActiveSelf = true; break;
            case InstructionOperation.DeactivateObject: step.Source.IfAlive()?.ActiveSelf = false; break;
            case InstructionOperation.StopDirector:
                IsPlaying = false;
                OnStopCallback?.Invoke(this);
                break;
            default: Log.Error($"InstructionDirector of {Object.Name} has invalid instruction!"); break;
        }
    }
}

[Authored]
public sealed class InstructionStep
{
    /// <summary>Seconds after the beginning.</summary>
    public float Time { get; set; }
    public SceneObject? Source { get; set; }
    public InstructionOperation Operation { get; set; }
}

public enum InstructionOperation
{
    None,
    ActivateObject,
    DeactivateObject,
    StopDirector,
}

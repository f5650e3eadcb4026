namespace Vorsk.Engine;

/// <summary>The time of one scene. It moves only when the scene's frame does, so a test drives it by hand.</summary>
public sealed class Clock
{
    /// <summary>A longer frame counts as this long, so that a stall doesn't become a burst of physics steps.</summary>
    public const float LongestFrame = 1 / 3f;

    double physicsDebt;

    /// <summary>Seconds since the last frame in scaled time; inside a physics step, the length of that step.</summary>
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    /// <summary>Seconds of scaled time since the scene began.</summary>
    public double Now { get; private set; }
    public double UnscaledNow { get; private set; }
    public float FixedStep { get; set; } = 0.02f;
    public int Frame { get; private set; }
    internal int PhysicsSteps { get; private set; }

    public float Scale
    {
        get;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            field = value;
        }
    } = 1;

    internal void Advance(float seconds)
    {
        Frame++;
        UnscaledDelta = seconds;
        UnscaledNow += seconds;
        Delta = Math.Min(seconds, LongestFrame) * Scale;
        Now += Delta;
        physicsDebt += Delta;
    }

    /// <summary>Takes the next due physics step of this frame, if any.</summary>
    internal bool TakePhysicsStep()
    {
        // Without the tolerance, rounding would drop a step whenever frame and step have the same length.
        if (physicsDebt < FixedStep - 1e-6) return false;
        physicsDebt -= FixedStep;
        PhysicsSteps++;
        return true;
    }

    internal void RunAsPhysicsStep(Action step)
    {
        var frame = Delta;
        Delta = FixedStep;
        try { step(); }
        finally { Delta = frame; }
    }
}

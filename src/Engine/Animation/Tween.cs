namespace Vorsk.Engine;

/// <summary>
/// Something that happens to an object over time or after a time; it ends with its object. The first step shows the start value
/// in the frame in which the tween was made.
/// </summary>
public sealed class Tween : IWaitable
{
    readonly object target;
    readonly float seconds;
    readonly Action<float>? step;
    Ease ease;
    bool unscaled;
    bool repeats;
    Func<bool>? condition;
    Action? onStart;
    Action? onDone;
    float time;
    bool begun;

    internal Tween(object target, float seconds, Action<float>? step)
    {
        this.target = target;
        this.seconds = seconds;
        this.step = step;
    }

    public bool Running { get; private set; } = true;
    bool IWaitable.Done => !Running;

    public Tween With(Ease kind) { ease = kind; return this; }
    public Tween After(float wait) { time = -wait; return this; }
    /// <summary>Runs at full speed however the game's time is scaled.</summary>
    public Tween Unscaled() { unscaled = true; return this; }
    /// <summary>Stands still whenever the condition doesn't hold.</summary>
    public Tween While(Func<bool> holds) { condition = holds; return this; }
    /// <summary>Starts again whenever it is over.</summary>
    public Tween Repeat() { repeats = true; return this; }
    /// <summary>Called before the first step, after the wait.</summary>
    public Tween OnStart(Action action) { onStart += action; return this; }
    /// <summary>Called after the last step, but not when the tween is stopped.</summary>
    public Tween OnDone(Action action) { onDone += action; return this; }

    /// <summary>Ends the tween where it is.</summary>
    public void Stop() => Running = false;

    internal bool Is(object wanted) => Running && target == wanted;

    internal void Frame(Clock clock)
    {
        if (target is SceneObject { Destroyed: true } or Component { Destroyed: true }) Stop();
        if (!Running || condition?.Invoke() == false) return;
        if (begun) time += unscaled ? clock.UnscaledDelta : clock.Delta;
        begun = true;
        if (time < 0) return;
        if (onStart is { } start)
        {
            onStart = null;
            start();
        }
        Advance();
    }

    void Advance()
    {
        if (time < seconds)
        {
            step?.Invoke(ease.At(time / seconds));
            return;
        }
        step?.Invoke(ease.At(1));
        if (repeats && seconds > 0) time -= seconds;
        else Running = false;
        onDone?.Invoke();
    }
}

namespace Vorsk.Client;

/// <summary>A figure that has fallen lies for a moment, dissolves and is gone.</summary>
sealed class Death(Figure figure)
{
    const float LyingSeconds = 0.35f, DissolveSeconds = 0.6f;
    float age, fall;

    public bool IsRunning { get; private set; }
    public bool IsOver => IsRunning && age >= fall + LyingSeconds + DissolveSeconds;

    /// <param name="fallSeconds">How long the figure takes to fall.</param>
    public void Begin(float fallSeconds) => (IsRunning, age, fall) = (true, 0, fallSeconds);

    public void Advance(float seconds)
    {
        if (!IsRunning) return;
        age += seconds;
        figure.Dissolve = Math.Clamp((age - fall - LyingSeconds) / DissolveSeconds, 0, 1);
    }

    public void Undo()
    {
        IsRunning = false;
        figure.Dissolve = 0;
    }
}

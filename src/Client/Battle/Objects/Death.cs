namespace Vorsk.Client;

/// <summary>A defeated figure is thrown back and falls, lies for a moment, and shrinks away in a puff.</summary>
sealed class Death
{
    const float Throw = 0.9f, ShrinkSeconds = 0.12f;
    float age, fall, lying;

    public bool IsRunning { get; private set; }
    public bool IsLeaving => IsRunning && age > fall + lying;
    public bool IsOver => IsRunning && age >= fall + lying + ShrinkSeconds;

    /// <summary>How far the figure was thrown.</summary>
    public float Distance => fall > 0 ? Throw * Ease.OutCubic.At(age / fall) : 0;

    /// <summary>What is left of its size.</summary>
    public float Size => IsRunning ? 1 - Ease.InQuad.At((age - fall - lying) / ShrinkSeconds) : 1;

    /// <param name="fallSeconds">How long the figure takes to fall; 0 for one that is gone without a fall.</param>
    /// <param name="lyingSeconds">How long it lies there.</param>
    public void Begin(float fallSeconds, float lyingSeconds) =>
        (IsRunning, age, fall, lying) = (true, 0, fallSeconds, lyingSeconds);

    public void Advance(float seconds) => age += seconds;

    public void Undo() => IsRunning = false;
}

namespace Vorsk.Client;

/// <summary>A defeated figure is thrown back, falls, and dissolves.</summary>
sealed class Death
{
    const float Throw = 0.9f;
    float age, fall, dissolving;

    public bool IsRunning { get; private set; }
    public bool HasFallen => IsRunning && age > fall;
    public bool IsOver => IsRunning && age > fall + dissolving;

    /// <summary>How far the figure was thrown.</summary>
    public float Distance => fall > 0 ? Throw * Ease.OutCubic.At(age / fall) : 0;

    /// <summary>How much of it is gone, from 0 to 1.</summary>
    public float Dissolved => HasFallen ? Math.Min((age - fall) / dissolving, 1) : 0;

    /// <param name="fallSeconds">How long the figure takes to fall.</param>
    /// <param name="dissolveSeconds">How long it dissolves. One that is gone at once is still there until the next frame.</param>
    public void Begin(float fallSeconds, float dissolveSeconds) =>
        (IsRunning, age, fall, dissolving) = (true, 0, fallSeconds, dissolveSeconds);

    public void Advance(float seconds) => age += seconds;

    public void Undo() => IsRunning = false;
}

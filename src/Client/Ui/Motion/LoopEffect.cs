using System.Collections;

namespace Vorsk.Client;

/// <summary>Shows a curve again and again while it is enabled. One that ends where it began gives an even pulse.</summary>
/// <remarks>Spare: for code.</remarks>
public abstract class LoopEffect : Component
{
    Routine? cycle;

    /// <summary>The share of the way from the first to the other value, over any length of time.</summary>
    public Curve? Curve { get; set; }

    /// <summary>Seconds that a cycle takes.</summary>
    public float Duration { get; set; } = 1;

    protected virtual bool Ended => false;

    protected override void Activated()
    {
        if (cycle is not { Running: true }) cycle = Run(Cycle());
    }

    protected override void Deactivated() => cycle?.Stop();

    /// <param name="progress">0 for the first value and 1 for the other; a curve can lead beyond them.</param>
    protected abstract void Show(float progress);

    protected virtual void ShowEnd() { }

    IEnumerator Cycle()
    {
        float elapsed = 0;
        while (!Ended)
        {
            Show(GameUtilities.GetCurveProgress(Curve, Duration > 0 ? elapsed / Duration : 0));
            yield return null;
            elapsed += Time.Delta;
            if (elapsed >= Duration) elapsed -= Duration;
        }
        ShowEnd();
    }
}

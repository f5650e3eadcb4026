using System.Collections;

namespace Vorsk.Client;

/// <summary>Changes something from one value to another in scaled time, evenly or as a curve says.</summary>
public abstract class TweenFlow(float length, Curve? curve) : Flow
{
    protected override IEnumerator Main()
    {
        for (float elapsed = 0; elapsed < length; elapsed += Time.Delta)
        {
            float progress = elapsed / length;
            Show(curve is null ? progress : GameUtilities.GetCurveProgress(curve, progress));
            yield return null;
        }
        ShowEnd();
    }

    /// <param name="progress">From 0 to 1, or beyond where the curve goes there.</param>
    protected abstract void Show(float progress);

    protected abstract void ShowEnd();
}

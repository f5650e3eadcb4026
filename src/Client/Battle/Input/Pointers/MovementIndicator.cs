namespace Vorsk.Client;

/// <summary>Marks the place that the hero walks to.</summary>
public sealed class MovementIndicator : Component
{
    float timeToHideSecs;

    /// <summary>One that is shown already goes on as it is.</summary>
    public void Show()
    {
        timeToHideSecs = 0;
        if (Object.ActiveSelf) return;
        Object.ActiveSelf = true;
        foreach (var part in Object.Children) part.Get<Particles>()?.Emit(1);
    }

    public void Hide(float delaySecs = 0)
    {
        timeToHideSecs = delaySecs;
        if (delaySecs <= 0) Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        if (timeToHideSecs <= 0) return;
        timeToHideSecs -= Time.Delta;
        if (timeToHideSecs <= 0) Object.ActiveSelf = false;
    }
}

namespace Vorsk.Client;

/// <summary>Marks the place that a hero is on his way to.</summary>
public sealed class MovementIndicator : Component
{
    readonly List<Particles> particleSystems = new(4);
    float timeToHideSecs;

    public void Show()
    {
        timeToHideSecs = 0;
        if (Object.ActiveSelf) return;
        Object.ActiveSelf = true;
        particleSystems.Clear();
        Object.GetAll(particleSystems);
        foreach (var one in particleSystems)
        {
            one.Clear();
            one.Emit(1);
        }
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

namespace Vorsk.Client;

/// <summary>A bar over a thing that lies on the field. It runs empty until the thing goes.</summary>
public sealed class TovikHammerUI : Component
{
    Gauge bar = null!;

    /// <param name="left">The part of its time that the thing still has.</param>
    public void Show(float left)
    {
        bar.Enabled = true;
        bar.Show(0, 0, left);
    }

    protected override void Created() => bar = Get<Gauge>()!;

    /// <summary>While the thing still flies, there is nothing to tell.</summary>
    protected override void Activated() => bar.Enabled = false;
}

namespace Vorsk.Client;

/// <summary>A ring on the ground that closes while the time of a thing runs out.</summary>
public sealed class Countdown : Component
{
    GroundShape ring = null!;

    /// <param name="left">The part of its time that the thing still has.</param>
    public void Show(float left) => ring.Degrees = 360 * left;

    protected override void Created() => ring = Get<GroundShape>()!;
}

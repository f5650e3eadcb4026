namespace Vorsk.Client;

/// <summary>Lets sun and clouds go round.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FX_RotateSky : Component
{
    Sky? sky;
    float former;

    /// <summary>Degrees in a second.</summary>
    public float RotateSpeed { get; set; } = 1.2f;

    protected override void Update()
    {
        if (sky != Surroundings.Of(Scene).Sky)
        {
            Restore();
            sky = Surroundings.Of(Scene).Sky;
            former = sky?.Rotation ?? 0;
        }
        sky?.Rotation = (float)(Time.Now * RotateSpeed % 360);
    }

    protected override void Deactivated() => Restore();

    /// <summary>Others use the same sky.</summary>
    void Restore()
    {
        sky?.Rotation = former;
        sky = null;
    }
}

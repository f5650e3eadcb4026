using System.Numerics;

namespace Vorsk.Client;

/// <summary>Pulses the colour of an image.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LoopColor : LoopEffect
{
    public Color StartColor { get; set; } = Color.White;
    public Color MaxColor { get; set; } = Color.White;
    public Image? Image { get; set; }

    protected override void Show(float progress)
    {
        if (Image is not null) Image.Color = GameUtilities.RTSLerp(StartColor, MaxColor, progress);
    }
}

/// <summary>Swings an object to and fro.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LoopMovement : LoopEffect
{
    public Vector3 StartPos { get; set; }
    public Vector3 MaxDistance { get; set; }

    protected override void Show(float progress)
    {
        var place = StartPos + MaxDistance * progress;
        if (Transform is RectTransform rect) rect.AnchoredPosition = new(place.X, place.Y);
        else Transform.LocalPosition = place;
    }
}

/// <summary>Pulses the size of an object; of a piece of interface, its width and height.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LoopScale : LoopEffect
{
    bool run;

    public Vector3 StartScale { get; set; } = Vector3.One;
    public Vector3 MaxScale { get; set; } = Vector3.One;

    /// <summary>Holds again once the component is disabled.</summary>
    public Vector3 OriginScale { get; set; } = Vector3.One;

    protected override bool Ended => !run;

    protected override void Activated()
    {
        run = true;
        base.Activated();
    }

    /// <summary>The cycle makes one more step, to give the object its own size back.</summary>
    protected override void Deactivated() => run = false;

    protected override void Show(float progress) => SetSize(GameUtilities.RTSLerp(StartScale, MaxScale, progress));

    protected override void ShowEnd() => SetSize(OriginScale);

    void SetSize(Vector3 size)
    {
        if (Transform is RectTransform rect) rect.SetSize(new Vector2(size.X, size.Y));
        else Transform.LocalScale = size;
    }
}

/// <summary>Turns an object about its own forward axis.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SpinForever : Component
{
    /// <summary>Degrees per second.</summary>
    public float RotateSpeed { get; set; }

    protected override void Update() => Transform.Rotate(new(0, 0, RotateSpeed * Time.Delta));
}

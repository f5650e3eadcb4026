namespace Vorsk.Client;

/// <summary>A zoom that belongs to something in the battle: there, a moment of rest, and back.</summary>
[Authored]
public sealed class CameraZoomTween
{
    public bool IsZoomCamera { get; set; } = true;
    /// <summary>Share of the usual field of view.</summary>
    public float ToZoomRatio { get; set; } = 1;
    /// <summary>Seconds.</summary>
    public float ZoomDuration { get; set; } = 0.2f;
    public Ease ZoomType { get; set; } = Ease.OutCubic;
    public float IdleDuration { get; set; }
    public float RecoverDuration { get; set; } = 0.4f;
    public Ease RecoverType { get; set; } = Ease.InOutSine;
}

using System.Numerics;

namespace Vorsk.Client;

/// <summary>A stick by itself, which whoever owns it shows, moves and hides.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FloatingDPad : InterfaceComponent
{
    [Child] readonly RectTransform handle = null!;
    [Child(Optional = true)] readonly RectTransform? directionGlow = null;

    /// <summary>How far out the handle goes, as a share of the radius.</summary>
    public float ClampDirection { get; set; } = 1;

    /// <summary>Hidden, the pad is still seen faintly.</summary>
    public bool FadedWhenHidden { get; set; }
    public Color FadeColor { get; set; } = Color.White.Faded(0.5f);

    /// <summary>In units of the interface.</summary>
    public float Radius => Rect.Width / 2;
    public float CastRadius => Radius / 2;
    public Vector2 DPadDirection { get; private set; }

    public void Show()
    {
        Object.ActiveSelf = true;
        handle.AnchoredPosition = default;
        if (FadedWhenHidden) ShowParts(true, Color.White);
    }

    public void Hide()
    {
        if (FadedWhenHidden) ShowParts(false, FadeColor);
        else Object.ActiveSelf = false;
    }

    /// <param name="direction">From the middle of the pad, in units of the interface.</param>
    public void UpdateDirection(Vector2 direction)
    {
        DPadDirection = direction;
        var way = direction / Math.Max(direction.Length(), Radius);
        if (way.Length() > ClampDirection) way = Vector2.Normalize(way) * ClampDirection;
        handle.AnchoredPosition = way * Radius;
        directionGlow?.LocalEuler = new(0, 0, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI);
    }

    void ShowParts(bool shown, Color color)
    {
        Get<Image>()?.Color = color;
        handle.Object.ActiveSelf = shown;
        directionGlow?.Object.ActiveSelf = shown;
    }
}

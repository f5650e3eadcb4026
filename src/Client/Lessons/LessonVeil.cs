using System.Numerics;

namespace Core;

/// <summary>
/// Darkens the whole screen except for a hole, which closes in on what is to be pressed. Waves go out from the ring around it.
/// </summary>
[Needs(typeof(CanvasGroup))]
public sealed class LessonVeil : InterfaceComponent
{
    /// <summary>Seconds from one wave to the next.</summary>
    public const float Beat = 1.2f;

    /// <summary>Between the control and the outside of the ring, how broad that is, and how far its waves go.</summary>
    const float Margin = 24, RingWidth = 10, WaveReach = 30;

    const float FadeSeconds = 0.15f;

    /// <summary>How much of the way the hole closes in within a second is left after it.</summary>
    const float LeftAfterASecond = 0.00001f;

    [Child] readonly RectTransform above = null!;
    [Child] readonly RectTransform below = null!;
    [Child] readonly RectTransform left = null!;
    [Child] readonly RectTransform right = null!;
    [Child] readonly RectTransform ring = null!;
    [Child] readonly Image wave = null!;
    Rect hole;
    double begun;

    public Vector2 Size => Rect.Size;

    /// <summary>Where the ring around a control is, from the lower left corner.</summary>
    public Rect AreaOf(RectTransform control)
    {
        var corner = Rect.Rect.Min;
        Vector2 low = Rect.FromScreen(control.ToScreen(control.Rect.Min)) - corner,
            high = Rect.FromScreen(control.ToScreen(control.Rect.Max)) - corner;
        return new(low - new Vector2(Margin), high - low + new Vector2(Margin * 2));
    }

    /// <summary>The hole begins as wide as the screen.</summary>
    public void Open() => (hole, begun) = (new(default, Size), Time.Now);

    /// <summary>The ring stays on the screen: at its rim there is no room for it outside the control.</summary>
    public void CloseIn(Rect target)
    {
        float rest = MathF.Pow(LeftAfterASecond, Scene.Clock.UnscaledDelta);
        Vector2 low = Vector2.Lerp(Vector2.Max(target.Min, default), hole.Min, rest),
            high = Vector2.Lerp(Vector2.Min(target.Max, Size), hole.Max, rest);
        hole = new(low, high - low);
        // The corners of the ring are round, so the hole's edges lie below it.
        Cut(OnPixel(low + new Vector2(RingWidth)), OnPixel(high - new Vector2(RingWidth)));
        Span(ring, low, high);
        float beat = (float)((Time.Now - begun) % Beat / Beat);
        Span(wave.Rect, low - new Vector2(WaveReach * beat), high + new Vector2(WaveReach * beat));
        wave.Color = Color.White with { A = 1 - beat };
    }

    public void Fade(bool appears)
    {
        var group = Get<CanvasGroup>()!;
        group.Alpha = Math.Clamp(group.Alpha + (appears ? 1 : -1) * Scene.Clock.UnscaledDelta / FadeSeconds, 0, 1);
    }

    /// <summary>Between two pieces of the veil that met within a pixel the page would shine through.</summary>
    Vector2 OnPixel(Vector2 place) => Rect.FromScreen(Vector2.Round(Rect.ToScreen(place + Rect.Rect.Min))) - Rect.Rect.Min;

    void Cut(Vector2 low, Vector2 high)
    {
        Span(above, new(0, high.Y), Size);
        Span(below, default, new(Size.X, low.Y));
        Span(left, new(0, low.Y), new(low.X, high.Y));
        Span(right, new(high.X, low.Y), new(Size.X, high.Y));
    }

    void Span(RectTransform piece, Vector2 low, Vector2 high) => (piece.OffsetMin, piece.OffsetMax) = (low, high - Size);
}

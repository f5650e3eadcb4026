using System.Numerics;

namespace Vorsk.Client;

/// <summary>Places of the interface as seen from elsewhere.</summary>
public static class RectLayoutExtension
{
    /// <summary>
    /// The lower left corner in pixels from the upper left one of the screen, and the way from there to the upper right corner,
    /// which leads upward and so has a negative height.
    /// </summary>
    public static Rect GetScreenRect(this RectTransform rect)
    {
        Vector2 low = FromTop(rect.ToScreen(rect.Rect.Min)), high = FromTop(rect.ToScreen(rect.Rect.Max));
        return new(low, high - low);

        static Vector2 FromTop(Vector2 pixel) => pixel with { Y = Interface.Current.Screen.Y - pixel.Y };
    }

    /// <summary>The middle, in pixels from the lower left corner of the screen.</summary>
    public static Vector2 ScreenCentre(this RectTransform rect) => rect.ToScreen(rect.Rect.Center);

    /// <summary>Lays a frame around another piece of interface, wherever each of them hangs.</summary>
    /// <param name="margin">Units of the interface by which the frame stands out on each side.</param>
    public static void Surround(this RectTransform frame, RectTransform target, float margin)
    {
        var parent = frame.ParentRect!;
        Vector2 centre = parent.FromScreen(target.ScreenCentre()), corner = parent.FromScreen(target.ToScreen(target.Rect.Max));
        frame.SetSize((corner - centre) * 2 + new Vector2(margin * 2));
        frame.AnchoredPosition += centre - parent.FromScreen(frame.ScreenCentre());
    }

    /// <summary>The anchored position with which one piece of interface stands where another one is.</summary>
    public static Vector2 ToAnchoredPositionBasedRect(RectTransform from, RectTransform to) =>
        to.AnchoredPosition + to.FromScreen(from.ToScreen(default));
}

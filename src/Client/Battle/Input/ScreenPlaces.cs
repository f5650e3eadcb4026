using System.Numerics;

namespace Vorsk.Client;

public static class ScreenPlaces
{
    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public static Vector2 ScreenCentre(this RectTransform area) => area.ToScreen(area.Rect.Center);
}

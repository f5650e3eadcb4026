using System.Numerics;

namespace Vorsk.Engine;

public sealed partial class RectTransform
{
    /// <summary>
    /// The place of a point of the screen, given in pixels from its lower left corner, in this transform's own space.
    /// </summary>
    public Vector2 FromScreen(Vector2 pixel)
    {
        if (!Placement.Of(this).TryInvert(out var inverse)) return default;
        var point = inverse.MapPoint(pixel.X, Interface.Current.Screen.Y - pixel.Y);
        var area = Rect;
        return new(point.X + area.X, area.MaxY - point.Y);
    }

    /// <summary>Where a point of this transform's own space is on the screen, in pixels from its lower left corner.</summary>
    public Vector2 ToScreen(Vector2 point)
    {
        var area = Rect;
        var pixel = Placement.Of(this).MapPoint(point.X - area.X, area.MaxY - point.Y);
        return new(pixel.X, Interface.Current.Screen.Y - pixel.Y);
    }
}

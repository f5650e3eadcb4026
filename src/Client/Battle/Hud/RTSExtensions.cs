using System.Numerics;

namespace Vorsk.Client;

public static class RTSExtensions
{
    /// <summary>Where a point of the world is seen on a canvas, measured from the canvas's pivot.</summary>
    public static Vector2 CalculateUIPos(this RectTransform canvas, Vector3 worldPosition, Camera camera)
    {
        var seen = camera.ToViewport(worldPosition);
        return (new Vector2(seen.X, seen.Y) - canvas.Pivot) * canvas.Size;
    }
}

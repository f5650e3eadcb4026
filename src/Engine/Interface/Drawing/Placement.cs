using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Where a rectangle stands on the screen.</summary>
static class Placement
{
    public static SKMatrix Of(RectTransform rect) =>
        Of(rect, rect.Object.GetInParents<Canvas>()?.Root.View, Interface.Current.Screen);

    /// <summary>The pixels that a rectangle covers.</summary>
    public static SKRectI PixelsOf(RectTransform rect) =>
        SKRectI.Ceiling(Of(rect).MapRect(SKRect.Create(rect.Width, rect.Height)));

    /// <summary>From the rectangle's upper left corner, with y down, to pixels.</summary>
    /// <param name="view">The camera's, for a canvas in the world; on other canvases the world is the screen.</param>
    public static SKMatrix Of(RectTransform rect, Matrix4x4? view, Vector2 screen)
    {
        var area = rect.Rect;
        var m = rect.LocalToWorld;
        if (view is { } projection) return Project(m * projection, area, screen);
        return new(m.M11, -m.M21, area.X * m.M11 + area.MaxY * m.M21 + m.M41,
            -m.M12, m.M22, screen.Y - (area.X * m.M12 + area.MaxY * m.M22 + m.M42),
            0, 0, 1);
    }

    static SKMatrix Project(in Matrix4x4 m, Rect area, Vector2 screen)
    {
        var right = Pixel(m.M11, m.M12, m.M14);
        var down = -Pixel(m.M21, m.M22, m.M24);
        var origin = Pixel(m.M41, m.M42, m.M44) + right * area.X - down * area.MaxY;
        return new(right.X, down.X, origin.X, right.Y, down.Y, origin.Y, right.Z, down.Z, origin.Z);

        // Pixels times w, so that a plain division by w ends the projection.
        Vector3 Pixel(float x, float y, float w) => new((w + x) / 2 * screen.X, (w - y) / 2 * screen.Y, w);
    }
}

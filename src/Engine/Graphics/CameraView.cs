using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows on its page what a camera sees, such as a hero that breathes and can be turned.</summary>
[Needs(typeof(RawImage))]
public sealed class CameraView : InterfaceComponent
{
    RenderTarget? target;
    SKImage? picture;

    public Camera? Camera { get; set; }

    /// <summary>
    /// Gives the camera a picture of the size that is shown. One of the same shape that is a little too large is kept, since pages
    /// grow and shrink as they come and go.
    /// </summary>
    internal void Prepare(GameWindow window)
    {
        if (!Camera.Alive()) return;
        var area = Rect.Rect;
        var shown = Vector2.Abs(Rect.ToScreen(new(area.MaxX, area.MaxY)) - Rect.ToScreen(new(area.X, area.Y)));
        int width = Math.Max((int)MathF.Ceiling(shown.X), 1), height = Math.Max((int)MathF.Ceiling(shown.Y), 1);
        if (target is null || width > target.Width || height > target.Height || width * 2 < target.Width
            || (float)width * target.Height / (height * target.Width) is < 0.98f or > 1.02f)
        {
            Release();
            target = new(window.Gl, window.Skia, width, height);
            picture = target.ToImage();
            Get<RawImage>()!.Picture = picture;
        }
        Camera.Target = target;
        Get<RawImage>()!.Refresh();
    }

    protected override void Activated() => Stage.Of(Scene).Views.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Views.Remove(this);
    protected override void Removed() => Release();

    void Release()
    {
        if (Camera.Alive() && Camera.Target == target) Camera.Target = null;
        if (Get<RawImage>() is { } image) image.Picture = null;
        picture?.Dispose();
        target?.Dispose();
        target = null;
    }
}

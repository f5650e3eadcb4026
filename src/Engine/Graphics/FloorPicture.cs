using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>What a floor shows. It is drawn once, at the latest when the floor is first seen.</summary>
abstract class FloorPicture
{
    const int LargestSide = 2600;

    /// <summary>The picture is drawn in strips, each on a core of its own.</summary>
    const int Strips = 8;

    Task<GlTexture>? drawing;

    /// <param name="size">The part of the floor that the picture covers; it repeats beyond.</param>
    protected FloorPicture(Vector2 size) => Size = size;

    public Vector2 Size { get; }
    protected virtual float PixelsPerUnit => 96;

    /// <summary>
    /// Units are those of the world; the origin lies in the middle and y points to the viewer. Called on several threads at once.
    /// </summary>
    protected abstract void Draw(SKCanvas canvas);

    /// <summary>Has workers draw it while the scene is still being built.</summary>
    public void Prepare() => drawing ??= Task.Run(Draw);

    /// <summary>Gives the memory of a picture back that was drawn and never shown.</summary>
    public void Discard()
    {
        if (drawing is not { } unseen) return;
        drawing = null;
        _ = Task.Run(async () => (await unseen).Dispose());
    }

    public uint Upload(GL gl)
    {
        Prepare();
        using var texture = drawing!.GetAwaiter().GetResult();
        drawing = null;
        return texture.Upload(gl, repeat: true);
    }

    GlTexture Draw()
    {
        float scale = Math.Min(PixelsPerUnit, LargestSide / Math.Max(Size.X, Size.Y));
        int width = (int)(Size.X * scale), height = (int)(Size.Y * scale);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var pixels = picture.PeekPixels();
        int strip = (height + Strips - 1) / Strips;
        Parallel.For(0, Strips, number => DrawStrip(pixels, number * strip, strip));
        return new(picture);
    }

    void DrawStrip(SKPixmap pixels, int top, int strip)
    {
        int width = pixels.Width, height = pixels.Height;
        using var part = pixels.ExtractSubset(new(0, top, width, Math.Min(top + strip, height)));
        using var surface = SKSurface.Create(part);
        surface.Canvas.Translate(width / 2f, height / 2f - top);
        surface.Canvas.Scale(width / Size.X, height / Size.Y);
        Draw(surface.Canvas);
    }
}

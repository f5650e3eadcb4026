using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>What a floor shows. It is drawn once, when the floor is first seen.</summary>
abstract class FloorPicture
{
    const int LargestSide = 2600;

    /// <param name="size">The part of the floor that the picture covers; it repeats beyond.</param>
    protected FloorPicture(Vector2 size) => Size = size;

    public Vector2 Size { get; }
    protected virtual float PixelsPerUnit => 96;

    /// <summary>Units are those of the world; the origin lies in the middle and y points to the viewer.</summary>
    protected abstract void Draw(SKCanvas canvas);

    public uint Upload(GL gl)
    {
        float scale = Math.Min(PixelsPerUnit, LargestSide / Math.Max(Size.X, Size.Y));
        int width = (int)(Size.X * scale), height = (int)(Size.Y * scale);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(width / 2f, height / 2f);
        surface.Canvas.Scale(width / Size.X, height / Size.Y);
        Draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return GlTexture.Create(gl, pixels, width, height, repeat: true);
    }
}

using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>All sprites in one texture, and in it a white corner for plain colours.</summary>
sealed unsafe class SpriteSheet : IDisposable
{
    const int Cell = 128, Margin = 8;
    readonly GL gl;
    readonly Dictionary<string, SpriteArea> areas = [];

    public SpriteSheet(GL gl, SpriteDrawings drawings)
    {
        this.gl = gl;
        int columns = (int)MathF.Ceiling(MathF.Sqrt(drawings.Sprites.Count + 1)), size = columns * Cell;
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        surface.Canvas.DrawRect(0, 0, Cell, Cell, paint);
        Plain = new Vector2(Cell / 2f / size);
        for (int i = 0; i < drawings.Sprites.Count; i++)
        {
            var corner = new Vector2((i + 1) % columns, (i + 1) / columns) * Cell;
            Draw(surface.Canvas, drawings.Sprites[i], corner, paint);
            var low = (corner + new Vector2(Margin)) / size;
            var high = (corner + new Vector2(Cell - Margin)) / size;
            areas[drawings.Sprites[i].Name] = new(low.X, high.Y, high.X, low.Y);
        }
        Texture = Upload(surface, size);
    }

    public uint Texture { get; }
    public Vector2 Plain { get; }

    public SpriteArea this[string name] => areas.TryGetValue(name, out var area) ? area
        : throw new KeyNotFoundException($"There is no sprite '{name}', only: {string.Join(", ", areas.Keys)}.");

    public void Dispose() => gl.DeleteTexture(Texture);

    static void Draw(SKCanvas canvas, SpriteDrawing drawing, Vector2 corner, SKPaint paint)
    {
        canvas.Save();
        canvas.Translate(corner.X + Margin, corner.Y + Margin);
        canvas.Scale((Cell - 2 * Margin) / 100f);
        foreach (var layer in drawing.Layers) layer.Draw(canvas, paint);
        canvas.Restore();
    }

    uint Upload(SKSurface surface, int size)
    {
        using var pixels = surface.PeekPixels();
        return GlTexture.Create(gl, pixels, size, size, repeat: false);
    }
}

/// <summary>Where a sprite lies in the sheet, from 0 to 1.</summary>
readonly record struct SpriteArea(float Left, float Bottom, float Right, float Top);

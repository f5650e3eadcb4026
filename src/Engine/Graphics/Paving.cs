using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Slabs of stone in rows, in a few tones that lie close together.</summary>
[Authored]
public sealed class Paving : Asset
{
    internal const int TileSize = 8;
    const int PixelsPerUnit = 96;

    public Color Joint { get; set; } = Color.Parse("#8E9AA6");
    public List<Color> Slabs { get; set; } = [Color.Parse("#AEB8BF"), Color.Parse("#B7C0C4"), Color.Parse("#A6B1BA")];

    internal uint Upload(GL gl)
    {
        const int size = TileSize * PixelsPerUnit;
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        Draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return GlTexture.Create(gl, pixels, size, size, repeat: true);
    }

    /// <summary>The last slab of a row reaches over the edge and comes in again on the other side.</summary>
    void Draw(SKCanvas canvas)
    {
        canvas.Clear(Joint);
        canvas.Scale(PixelsPerUnit);
        var random = new Scatter(5);
        for (int row = 0; row < TileSize; row++)
        {
            float shift = row % 2 / 2f;
            for (int x = 0; x < TileSize;)
            {
                int width = x + 2 <= TileSize && random.Next() > 0.7f ? 2 : 1;
                var color = Slabs[(int)(random.Next() * Slabs.Count)];
                DrawSlab(canvas, x + shift, row, width, color);
                if (x + shift + width > TileSize) DrawSlab(canvas, x + shift - TileSize, row, width, color);
                x += width;
            }
        }
    }

    static void DrawSlab(SKCanvas canvas, float x, float y, float width, Color color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawRoundRect(x + 0.031f, y + 0.031f, width - 0.062f, 0.938f, 0.125f, 0.125f, paint);
        paint.Color = SKColors.White.WithAlpha(41);
        canvas.DrawRoundRect(x + 0.083f, y + 0.885f, width - 0.166f, 0.052f, 0.031f, 0.031f, paint);
    }
}

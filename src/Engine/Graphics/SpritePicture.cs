using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>All sprites drawn side by side, with a white corner for plain colours. Any thread can draw it.</summary>
sealed class SpritePicture : IDisposable
{
    const int Cell = 128, Margin = 8;
    readonly Dictionary<string, SpriteArea> areas = [];
    readonly (SpriteArea Area, float Advance)[] letters = new (SpriteArea, float)[128];

    public SpritePicture(SpriteDrawings drawings)
    {
        int count = drawings.Sprites.Count,
            columns = (int)MathF.Ceiling(MathF.Sqrt(count + SpriteLetters.All.Length + 1)), size = columns * Cell;
        var picture = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var pixels = picture.PeekPixels();
        using var surface = SKSurface.Create(pixels);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        surface.Canvas.Clear();
        surface.Canvas.DrawRect(0, 0, Cell, Cell, paint);
        Plain = new Vector2(Cell / 2f / size);
        for (int i = 0; i < count; i++)
        {
            var drawing = drawings.Sprites[i];
            areas[drawing.Name] = Draw(surface.Canvas, i + 1, columns, () =>
            {
                foreach (var layer in drawing.Layers) layer.Draw(surface.Canvas, paint);
            });
        }
        using var font = new SpriteLetters();
        for (int i = 0; i < SpriteLetters.All.Length; i++)
        {
            char letter = SpriteLetters.All[i];
            float advance = 0;
            var area = Draw(surface.Canvas, count + i + 1, columns, () => advance = font.Draw(surface.Canvas, letter, paint));
            letters[letter] = (area, advance);
        }
        Texture = new(picture);
    }

    public GlTexture Texture { get; }
    public Vector2 Plain { get; }

    public SpriteArea this[string name] => areas.TryGetValue(name, out var area) ? area
        : throw new KeyNotFoundException($"There is no sprite '{name}', only: {string.Join(", ", areas.Keys)}.");

    /// <summary>A letter and the way to the next one; nothing at all for one that is lacking.</summary>
    public (SpriteArea Area, float Advance) Letter(char letter) => letter < letters.Length ? letters[letter] : default;

    public void Dispose() => Texture.Dispose();

    /// <summary>Has something drawn into a cell, in a square of 100 by 100.</summary>
    static SpriteArea Draw(SKCanvas canvas, int cell, int columns, Action draw)
    {
        var corner = new Vector2(cell % columns, cell / columns) * Cell;
        canvas.Save();
        canvas.Translate(corner.X + Margin, corner.Y + Margin);
        canvas.Scale((Cell - 2 * Margin) / 100f);
        draw();
        canvas.Restore();
        float size = columns * Cell;
        Vector2 low = (corner + new Vector2(Margin)) / size, high = (corner + new Vector2(Cell - Margin)) / size;
        return new(low.X, high.Y, high.X, low.Y);
    }
}

/// <summary>Where a sprite lies in the sheet, from 0 to 1.</summary>
readonly record struct SpriteArea(float Left, float Bottom, float Right, float Top)
{
    /// <summary>A part of it, measured from its lower left corner, where 1 is the whole.</summary>
    public SpriteArea Part(float left, float bottom, float right, float top) =>
        new(Left + (Right - Left) * left, Bottom + (Top - Bottom) * bottom, Left + (Right - Left) * right,
            Bottom + (Top - Bottom) * top);
}

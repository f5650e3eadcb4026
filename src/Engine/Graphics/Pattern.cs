using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A picture that repeats on a floor, drawn as flat shapes in a square of 100 by 100: water, lava, grass.</summary>
[Authored]
public sealed class Pattern : Asset
{
    /// <summary>The length that the square covers.</summary>
    public float Tile { get; set; } = 4;
    public Color Ground { get; set; }
    public List<SpriteLayer> Layers { get; set; } = [];
}

sealed class PatternPicture(Pattern pattern) : FloorPicture(new Vector2(pattern.Tile))
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.Clear(pattern.Ground);
        canvas.Scale(pattern.Tile / 100);
        canvas.Translate(-50, -50);
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var layer in pattern.Layers) layer.Draw(canvas, paint);
    }
}

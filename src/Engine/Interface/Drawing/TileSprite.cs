using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A picture on a ground of its own, as items, gear and shards have it.</summary>
[Authored("Tile")]
public sealed class TileSprite : DrawnSprite
{
    SKPath? window;

    public Sprite? Ground { get; set; }

    public Sprite? Picture { get; set; }

    /// <summary>The part of the tile's side that the picture takes.</summary>
    public float Share { get; set; } = 0.66f;

    /// <summary>How far the picture lies below the middle, as a part of the tile's side.</summary>
    public float Sink { get; set; }

    /// <summary>What is seen of the picture, as an outline in a square of 100 by 100; all of it if empty.</summary>
    public string Window { get; set; } = "";

    public override float Spill => Ground?.Spill ?? 0;

    /// <summary>The same tile with another picture.</summary>
    public TileSprite With(Sprite? picture) =>
        new() { Ground = Ground, Picture = picture, Share = Share, Sink = Sink, Window = Window };

    protected internal override void Paint(SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        Paint(Ground, canvas, rect, paint);
        float side = Math.Min(rect.Width, rect.Height), size = side * Share;
        var place = SKRect.Create(rect.MidX - size / 2, rect.MidY - size / 2 + side * Sink, size, size);
        canvas.Save();
        if (Window.Length > 0) Clip(canvas, rect);
        Paint(Picture is IconSprite icon ? icon.With(SKColors.White, RimFor(side)) : Picture, canvas, place, paint);
        canvas.Restore();
    }

    void Clip(SKCanvas canvas, SKRect rect)
    {
        window ??= SKPath.ParseSvgPathData(Window);
        var scale = SKMatrix.CreateScaleTranslation(rect.Width / 100, rect.Height / 100, rect.Left, rect.Top);
        using var here = new SKPath(window);
        here.Transform(scale);
        canvas.ClipPath(here, antialias: true);
    }

    static void Paint(Sprite? sprite, SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        paint.Color = SKColors.White;
        (sprite as DrawnSprite)?.Paint(canvas, rect, paint);
    }

    static float RimFor(float side) => MathF.Round(2 + side * 0.016f);
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A sprite drawn at a certain size in pixels, with room around it for what spills over.</summary>
sealed class DrawnPicture(SKImage image, int margin)
{
    public SKImage Image => image;
    public int Margin => margin;
    public int Width => image.Width - 2 * margin;
    public int Height => image.Height - 2 * margin;
    public long Bytes { get; } = image.Info.BytesSize64;
    public int LastUse { get; set; }
}

/// <summary>Pictures of drawn sprites in the sizes and densities in which they were last shown.</summary>
sealed class PictureCache : IDisposable
{
    const long MostBytes = 64 << 20;
    readonly Dictionary<(DrawnSprite Sprite, int Width, int Height, float Scale), DrawnPicture> pictures = [];
    readonly SKPaint paint = new() { IsAntialias = true };
    long bytes;
    int uses;

    public DrawnPicture Get(DrawnSprite sprite, float pixelWidth, float pixelHeight, float scale)
    {
        int width = Math.Max(1, (int)MathF.Round(pixelWidth)), height = Math.Max(1, (int)MathF.Round(pixelHeight));
        var key = (sprite, width, height, scale);
        if (!pictures.TryGetValue(key, out var picture))
        {
            // Before the new one comes, which nobody has used yet, and which is shown next.
            if (bytes > MostBytes) ForgetOld();
            pictures[key] = picture = Make(sprite, width, height, scale);
            bytes += picture.Bytes;
        }
        picture.LastUse = ++uses;
        return picture;
    }

    public void Dispose()
    {
        foreach (var picture in pictures.Values) picture.Image.Dispose();
        pictures.Clear();
        paint.Dispose();
    }

    DrawnPicture Make(DrawnSprite sprite, int width, int height, float scale)
    {
        int margin = (int)MathF.Ceiling(sprite.Spill * scale);
        var info = new SKImageInfo(width + 2 * margin, height + 2 * margin, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Translate(margin, margin);
        surface.Canvas.Scale(scale);
        paint.Color = SKColors.White;
        sprite.Paint(surface.Canvas, SKRect.Create(width / scale, height / scale), paint);
        return new(surface.Snapshot(), margin);
    }

    /// <summary>Drops the half that was unused for longest.</summary>
    void ForgetOld()
    {
        foreach (var (key, picture) in pictures.OrderBy(p => p.Value.LastUse).Take(pictures.Count / 2).ToList())
        {
            bytes -= picture.Bytes;
            picture.Image.Dispose();
            pictures.Remove(key);
        }
    }
}

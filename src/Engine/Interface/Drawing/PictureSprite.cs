using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A picture from a file, whose borders may keep their size when the rest is stretched.</summary>
public sealed class PictureSprite(SKImage picture) : Sprite
{
    /// <summary>Pixels at the four edges that are not stretched.</summary>
    public SKRectI? Borders { get; init; }

    public override SKSize NaturalSize => new(picture.Width, picture.Height);

    public override void Draw(Drawing drawing, SKRect rect)
    {
        if (Borders is not { } b) drawing.Canvas.DrawImage(picture, rect, Drawing.Smooth, drawing.Paint);
        else drawing.Canvas.DrawImageNinePatch(picture, new(b.Left, b.Top, picture.Width - b.Right, picture.Height - b.Bottom), rect,
            SKFilterMode.Linear, drawing.Paint);
    }
}

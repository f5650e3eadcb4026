using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A picture whose borders may keep their size when the rest is stretched.</summary>
[Authored("Picture")]
public sealed class PictureSprite : Sprite
{
    SKImage? image;

    public PictureSprite() { }

    public PictureSprite(SKImage image) => this.image = image;

    /// <summary>A file of the game's content.</summary>
    public string File { get; set; } = "";

    /// <summary>Pixels at the edges that are not stretched.</summary>
    public Padding Borders { get; set; }

    public override SKSize NaturalSize => new(Image.Width, Image.Height);

    SKImage Image => image ??= SKImage.FromEncodedData(ContentFolder.Get(File))
        ?? throw new FormatException($"'{File}' is no picture.");

    public override void Draw(Drawing drawing, SKRect rect)
    {
        if (Borders == default) drawing.Canvas.DrawImage(Image, rect, Drawing.Smooth, drawing.Paint);
        else drawing.Canvas.DrawImageNinePatch(Image, Middle, rect, SKFilterMode.Linear, drawing.Paint);
    }

    SKRectI Middle => new(
        (int)Borders.Left, (int)Borders.Top, Image.Width - (int)Borders.Right, Image.Height - (int)Borders.Bottom);
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A picture whose borders may keep their size when the rest is stretched.</summary>
[Authored("Picture")]
public sealed class PictureSprite : DrawnSprite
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

    protected internal override void Paint(SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        if (Borders == default) canvas.DrawImage(Image, rect, Drawing.Smooth, paint);
        else canvas.DrawImageNinePatch(Image, Middle, rect, SKFilterMode.Linear, paint);
    }

    SKRectI Middle => new(
        (int)Borders.Left, (int)Borders.Top, Image.Width - (int)Borders.Right, Image.Height - (int)Borders.Bottom);
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Hands a graphic the canvas: the origin is its upper left corner, y points down, lengths are units of the design.
/// </summary>
public sealed class Drawing : IDisposable
{
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    SKMatrix matrix;

    public SKCanvas Canvas { get; private set; } = null!;
    public SKSize Size { get; private set; }
    public SKRect Bounds => SKRect.Create(Size);

    /// <summary>
    /// Pixels per unit, rounded up a little while the size is animated, so that pictures drawn ahead can be kept.
    /// </summary>
    public float Scale { get; private set; } = 1;

    /// <summary>A smooth white paint, reset for every graphic.</summary>
    public SKPaint Paint { get; } = new() { IsAntialias = true };

    internal PictureCache Pictures { get; } = new();

    /// <param name="matrix">From the graphic's rectangle to pixels.</param>
    /// <param name="density">Pixels per unit of a graphic at rest.</param>
    internal void Begin(SKCanvas canvas, in SKMatrix matrix, SKSize size, float density)
    {
        (Canvas, Size, this.matrix) = (canvas, size, matrix);
        canvas.SetMatrix(matrix);
        Scale = ScaleFor(matrix, density);
        Paint.Color = SKColors.White;
        Paint.ColorFilter = null;
        Paint.Shader = null;
    }

    /// <summary>
    /// Moves the origin to a point, onto whole pixels if nothing is turned or growing. Glyphs are then sharp, and a text
    /// that moves needs no new ones.
    /// </summary>
    internal void MoveOrigin(float x, float y)
    {
        var moved = matrix;
        moved.TransX += matrix.ScaleX * x + matrix.SkewX * y;
        moved.TransY += matrix.SkewY * x + matrix.ScaleY * y;
        if (Still) (moved.TransX, moved.TransY) = (MathF.Round(moved.TransX), MathF.Round(moved.TransY));
        Canvas.SetMatrix(moved);
    }

    /// <summary>
    /// Shows a picture whose pixels are those of the screen, on whole pixels wherever it stands upright, so that it stays sharp.
    /// </summary>
    /// <param name="fixedEdge">Pixels at both sides that keep their width when the picture is stretched.</param>
    internal void DrawPicture(DrawnPicture picture, SKRect rect, int? fixedEdge)
    {
        bool still = Still;
        SKRect place;
        if (still)
        {
            float left = MathF.Round(rect.Left * Scale + matrix.TransX), top = MathF.Round(rect.Top * Scale + matrix.TransY);
            float right = fixedEdge is null ? left + picture.Width : MathF.Round(rect.Right * Scale + matrix.TransX);
            place = new(left, top, right, top + picture.Height);
            Canvas.ResetMatrix();
        }
        else
        {
            place = new(rect.Left * Scale, rect.Top * Scale, rect.Right * Scale, rect.Bottom * Scale);
            Canvas.Scale(1 / Scale);
        }

        place.Inflate(picture.Margin, picture.Margin);
        if (fixedEdge is { } edge)
        {
            int from = picture.Margin + edge, to = picture.Image.Width - from;
            var filter = still ? SKFilterMode.Nearest : SKFilterMode.Linear;
            Canvas.DrawImageNinePatch(picture.Image, new(from, 0, to, picture.Image.Height), place, filter, Paint);
        }
        else Canvas.DrawImage(picture.Image, place, still ? SKSamplingOptions.Default : Smooth, Paint);
        Canvas.SetMatrix(matrix);
    }

    public void Dispose()
    {
        Paint.Dispose();
        Pictures.Dispose();
    }

    /// <summary>Upright and of the usual size, so that pixels of pictures can fall on those of the screen.</summary>
    bool Still => matrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 } && MathF.Abs(matrix.ScaleX - Scale) < 0.001f * Scale
        && MathF.Abs(matrix.ScaleY - Scale) < 0.001f * Scale;

    /// <summary>The density for anything that does not stand out; larger things get steps of a quarter.</summary>
    static float ScaleFor(in SKMatrix matrix, float density)
    {
        float x = matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY;
        float y = matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX;
        float size = MathF.Sqrt(Math.Max(x, y)) / density;
        return size <= 1.001f ? density : density * MathF.Ceiling(Math.Min(size, 8) * 4) / 4;
    }
}

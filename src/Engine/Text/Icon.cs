using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A square picture: an outline that takes any colour, or a drawing with colours of its own.</summary>
public sealed class Icon
{
    static readonly SKColor Ink = new(0x2A, 0x21, 0x40);
    readonly float side;
    readonly SKPicture? drawing;

    internal Icon(SKPath outline, float side) => (Outline, this.side) = (outline, side);

    internal Icon(SKPicture drawing) => (this.drawing, side) = (drawing, drawing.CullRect.Width);

    /// <summary>For own uses of the shape, such as clipping; null when this is a coloured drawing.</summary>
    public SKPath? Outline { get; }

    /// <summary>Fills the square. A drawing takes only its opacity from the colour, and has no rim but its own.</summary>
    /// <param name="rim">Width of an ink rim around an outline, in units of the canvas.</param>
    public void Draw(SKCanvas canvas, SKRect square, SKColor color, float rim = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.Save();
        canvas.Translate(square.Left, square.Top);
        canvas.Scale(square.Width / side, square.Height / side);
        if (drawing != null)
        {
            canvas.DrawPicture(drawing, color.Alpha == 255 ? null : paint);
        }
        else
        {
            if (rim > 0)
            {
                using var ink = new SKPaint
                {
                    IsAntialias = true,
                    Color = Ink.WithAlpha(color.Alpha),
                    Style = SKPaintStyle.StrokeAndFill,
                    StrokeJoin = SKStrokeJoin.Round,
                    StrokeWidth = rim * 2 * side / square.Width,
                };
                canvas.DrawPath(Outline, ink);
            }
            canvas.DrawPath(Outline, paint);
        }
        canvas.Restore();
    }
}

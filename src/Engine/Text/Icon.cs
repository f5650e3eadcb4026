using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A square picture: an outline that takes any colour, or a drawing with colours of its own.</summary>
public sealed class Icon
{
    static readonly SKColor Ink = new(0x2A, 0x21, 0x40);
    readonly Paints paints;
    readonly float side;
    readonly SKPicture? drawing;

    internal Icon(SKPath outline, float side, Paints paints) => (Outline, this.side, this.paints) = (outline, side, paints);

    internal Icon(SKPicture drawing, Paints paints) => (this.drawing, side, this.paints) = (drawing, drawing.CullRect.Width, paints);

    /// <summary>For own uses of the shape, such as clipping; null when this is a coloured drawing.</summary>
    public SKPath? Outline { get; }

    /// <summary>Fills the square. A drawing takes only its opacity from the colour, and has no rim but its own.</summary>
    /// <param name="rim">Width of an ink rim around an outline, in units of the canvas.</param>
    public void Draw(SKCanvas canvas, SKRect square, SKColor color, float rim = 0)
    {
        canvas.Save();
        canvas.Translate(square.Left, square.Top);
        canvas.Scale(square.Width / side, square.Height / side);
        if (drawing != null)
        {
            paints.Layer.Color = color;
            canvas.DrawPicture(drawing, color.Alpha == 255 ? null : paints.Layer);
        }
        else
        {
            if (rim > 0)
            {
                paints.Rim.Color = Ink.WithAlpha(color.Alpha);
                paints.Rim.StrokeWidth = rim * 2 * side / square.Width;
                canvas.DrawPath(Outline, paints.Rim);
            }
            paints.Fill.Color = color;
            canvas.DrawPath(Outline, paints.Fill);
        }
        canvas.Restore();
    }
}

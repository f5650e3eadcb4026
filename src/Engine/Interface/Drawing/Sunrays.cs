using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Rays around the middle, with as much between them. They take any colour.</summary>
public sealed class Sunrays : Sprite
{
    const int Count = 18;

    static readonly SKPath Shape = MakeShape();

    public override void Draw(Drawing drawing, SKRect rect)
    {
        var canvas = drawing.Canvas;
        canvas.Save();
        canvas.Translate(rect.MidX, rect.MidY);
        canvas.Scale(rect.Width / 2, rect.Height / 2);
        canvas.DrawPath(Shape, drawing.Paint);
        canvas.Restore();
    }

    /// <summary>As far as 1 from the origin.</summary>
    static SKPath MakeShape()
    {
        using var builder = new SKPathBuilder();
        for (int i = 0; i < Count; i++)
        {
            builder.MoveTo(0, 0);
            builder.LineTo(Rim(2 * i));
            builder.LineTo(Rim(2 * i + 1));
            builder.Close();
        }
        return builder.Detach();
    }

    static SKPoint Rim(int step)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.PI / Count);
        return new(cos, sin);
    }
}

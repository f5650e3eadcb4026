using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Rays around the middle, with as much between them, which fade outward. They take any colour.</summary>
public sealed class Sunrays : Sprite
{
    const int Count = 18;

    static readonly SKPath Shape = MakeShape();
    static readonly SKShader Light = SKShader.CreateRadialGradient(
        default, 1, [SKColors.White, SKColors.White, SKColors.White.WithAlpha(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);

    public override void Draw(Drawing drawing, SKRect rect)
    {
        var canvas = drawing.Canvas;
        canvas.Save();
        canvas.Translate(rect.MidX, rect.MidY);
        canvas.Scale(rect.Width / 2, rect.Height / 2);
        drawing.Paint.Shader = Light;
        canvas.DrawPath(Shape, drawing.Paint);
        drawing.Paint.Shader = null;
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

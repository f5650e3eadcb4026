using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Multiplies pictures by a colour, or takes their colour away.</summary>
sealed class Tint
{
    static readonly SKColorFilter Greyed = SKColorFilter.CreateColorMatrix(GreyMatrix(0.62f));
    SKColorFilter? filter;
    (Color Color, bool Grey) made = (Color.White, false);

    public void Apply(SKPaint paint, Color color, bool grey)
    {
        if (made != (color with { A = 1 }, grey)) Make(color with { A = 1 }, grey);
        paint.ColorFilter = filter;
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(Math.Clamp(color.A, 0, 1) * 255));
    }

    void Make(Color color, bool grey)
    {
        var tint = color == Color.White ? null : SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        filter = !grey ? tint : tint is null ? Greyed : SKColorFilter.CreateCompose(tint, Greyed);
        made = (color, grey);
    }

    static float[] GreyMatrix(float brightness)
    {
        float r = 0.2126f * brightness, g = 0.7152f * brightness, b = 0.0722f * brightness;
        return [r, g, b, 0, 0, r, g, b, 0, 0, r, g, b, 0, 0, 0, 0, 0, 1, 0];
    }
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Slabs of stone in rows, in a few tones that lie close together, and inlaid in them the sign of the arena.</summary>
[Authored]
public sealed class Paving
{
    public Color Joint { get; set; }
    public List<Color> Slabs { get; set; } = [];
    /// <summary>The dark ring around the sign.</summary>
    public Color Inlay { get; set; }
    public Color Sign { get; set; }

    /// <summary>Covers a field around the origin; one unit of the canvas is one unit of the world.</summary>
    internal void Draw(SKCanvas canvas, float width, float depth, Icon? sign)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Joint };
        canvas.Save();
        canvas.ClipRect(new(-width / 2, -depth / 2, width / 2, depth / 2));
        canvas.DrawPaint(paint);
        DrawSlabs(canvas, paint, width, depth);
        DrawSign(canvas, paint, sign);
        canvas.Restore();
    }

    void DrawSlabs(SKCanvas canvas, SKPaint paint, float width, float depth)
    {
        var random = new Scatter(5);
        int row = 0;
        for (float y = -depth / 2; y < depth / 2; y++, row++)
            for (float x = -width / 2 - 1 - row % 2 / 2f; x < width / 2;)
            {
                int length = random.Next() > 0.7f ? 2 : 1;
                paint.Color = Slabs[(int)(random.Next() * Slabs.Count)];
                canvas.DrawRoundRect(x + 0.031f, y + 0.031f, length - 0.062f, 0.938f, 0.125f, 0.125f, paint);
                paint.Color = SKColors.White.WithAlpha(41);
                canvas.DrawRoundRect(x + 0.083f, y + 0.062f, length - 0.166f, 0.052f, 0.031f, 0.031f, paint);
                x += length;
            }
    }

    /// <summary>What tells one arena from another, in a ring.</summary>
    void DrawSign(SKCanvas canvas, SKPaint paint, Icon? sign)
    {
        paint.IsStroke = true;
        paint.StrokeCap = SKStrokeCap.Round;
        Ring(0.30f, Inlay);
        Ring(0.16f, Sign);
        if (sign is not null)
        {
            sign.Draw(canvas, new(-2.2f, -2.2f, 2.2f, 2.2f), Sign);
            return;
        }
        paint.StrokeWidth = 0.42f;
        for (int i = 0; i < 3; i++) canvas.DrawArc(new(-2.2f, -2.2f, 2.2f, 2.2f), i * 120 - 74, 88, false, paint);

        void Ring(float line, Color color)
        {
            paint.StrokeWidth = line;
            paint.Color = color;
            canvas.DrawCircle(0, 0, 3.3f, paint);
        }
    }
}

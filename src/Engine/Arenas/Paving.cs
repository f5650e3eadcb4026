using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Slabs in rows, in a few tones that lie close together, and inlaid in them the sign of the arena. Planks and bricks are slabs
/// too.
/// </summary>
[Authored]
public sealed class Paving
{
    public Color Joint { get; set; }
    public List<Color> Slabs { get; set; } = [];
    /// <summary>The depth of a row, and the lengths of short and long slabs.</summary>
    public Vector3 Slab { get; set; } = new(1, 1, 2);
    /// <summary>How round the corners of slabs are.</summary>
    public float Round { get; set; } = 0.125f;
    /// <summary>The dark ring around the sign.</summary>
    public Color Inlay { get; set; }
    public Color Sign { get; set; }

    /// <summary>Covers a field around the origin; one unit of the canvas is one unit of the world.</summary>
    internal void DrawSlabs(SKCanvas canvas, float width, float depth)
    {
        const float joint = 0.031f;
        using var paint = new SKPaint { IsAntialias = true, Color = Joint };
        canvas.DrawPaint(paint);
        if (Slabs.Count == 0) return;
        var random = new Scatter(5);
        int row = 0;
        for (float y = -depth / 2; y < depth / 2; y += Slab.X, row++)
            for (float x = -width / 2 - Slab.Y * (1 + row % 2 / 2f); x < width / 2;)
            {
                float length = random.Next() > 0.7f ? Slab.Z : Slab.Y;
                paint.Color = Slabs[(int)(random.Next() * Slabs.Count)];
                canvas.DrawRoundRect(x + joint, y + joint, length - 2 * joint, Slab.X - 2 * joint, Round, Round, paint);
                paint.Color = SKColors.White.WithAlpha(41);
                canvas.DrawRoundRect(x + 0.083f, y + 0.062f, length - 0.166f, 0.052f, joint, joint, paint);
                x += length;
            }
    }

    /// <summary>What tells one arena from another.</summary>
    internal void DrawSign(SKCanvas canvas, Icon? sign, bool hasRing)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        if (hasRing)
        {
            Ring(0.30f, Inlay);
            Ring(0.16f, Sign);
        }
        if (sign is not null)
        {
            sign.Draw(canvas, new(-2.2f, -2.2f, 2.2f, 2.2f), Sign);
            return;
        }
        (paint.StrokeWidth, paint.Color) = (0.42f, Sign);
        for (int i = 0; i < 3; i++) canvas.DrawArc(new(-2.2f, -2.2f, 2.2f, 2.2f), i * 120 - 74, 88, false, paint);

        void Ring(float line, Color color)
        {
            (paint.StrokeWidth, paint.Color) = (line, color);
            canvas.DrawCircle(0, 0, 3.3f, paint);
        }
    }
}

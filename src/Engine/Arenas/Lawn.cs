using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// The grass around a terrace: patches in tones that lie close together, tufts, small flowers, and the stones of the way in and
/// out.
/// </summary>
sealed class Lawn(ArenaTheme theme, Vector2 size)
{
    const float PatchesPerUnit = 0.16f, TuftsPerUnit = 0.9f, FlowersPerUnit = 0.22f, TuftHeight = 0.2f;

    static readonly SKColor light = Color.White.Faded(0.10f), dark = SolidPainter.Ink.Faded(0.08f),
        blade = SolidPainter.Ink.Faded(0.24f);

    /// <summary>Half the width of the way.</summary>
    public const float Way = 1.5f;

    /// <param name="field">The paved part in the middle, where nothing grows.</param>
    public void Draw(SKCanvas canvas, Vector2 field)
    {
        canvas.Clear(Sunlight.On(theme.Grass));
        using var paint = new SKPaint { IsAntialias = true };
        var random = new Scatter(9);
        foreach (var at in Places(random, PatchesPerUnit, default))
        {
            paint.Color = random.Next() > 0.5f ? light : dark;
            canvas.DrawOval(at.X, at.Y, random.Between(0.5f, 1.5f), random.Between(0.3f, 0.8f), paint);
        }
        DrawTufts(canvas, paint, random, field);
        foreach (var at in Places(random, FlowersPerUnit, field))
        {
            paint.Color = theme.Flowers.Count == 0
                ? light : Sunlight.On(theme.Flowers[(int)(random.Next() * theme.Flowers.Count)]);
            for (int i = 0; i < 3; i++)
                canvas.DrawCircle(at.X + random.Between(-0.25f, 0.25f), at.Y + random.Between(-0.2f, 0.2f),
                    random.Between(0.035f, 0.07f), paint);
        }
        DrawWay(canvas, paint, random, field.Y / 2 + 0.5f);
    }

    void DrawTufts(SKCanvas canvas, SKPaint paint, Scatter random, Vector2 field)
    {
        var seen = canvas.LocalClipBounds;
        using var blades = new SKPathBuilder();
        foreach (var at in Places(random, TuftsPerUnit, field))
        {
            if (at.Y < seen.Top - TuftHeight || at.Y > seen.Bottom + TuftHeight) continue;
            for (int i = -1; i <= 1; i++)
            {
                blades.MoveTo(at.X + i * 0.05f, at.Y);
                blades.LineTo(at.X + i * 0.13f, at.Y - (i == 0 ? TuftHeight : TuftHeight * 0.7f));
            }
        }
        (paint.IsStroke, paint.StrokeWidth, paint.StrokeCap, paint.Color) = (true, 0.045f, SKStrokeCap.Round, blade);
        using var path = blades.Detach();
        canvas.DrawPath(path, paint);
        paint.IsStroke = false;
    }

    /// <summary>Loose slabs from the terrace to both ends of the lawn.</summary>
    void DrawWay(SKCanvas canvas, SKPaint paint, Scatter random, float begin)
    {
        const float step = 0.72f;
        for (float y = begin + 0.12f; y < size.Y / 2; y += step)
            foreach (int end in (ReadOnlySpan<int>)[-1, 1])
                for (float x = -Way + random.Between(-0.3f, 0.1f); x < Way - 0.3f;)
                {
                    float width = random.Between(0.7f, 1.3f), top = end > 0 ? y : -y - step;
                    paint.Color = dark;
                    canvas.DrawRoundRect(x - 0.02f, top + 0.03f, width, step - 0.04f, 0.16f, 0.16f, paint);
                    paint.Color = theme.Paving.Slabs[(int)(random.Next() * theme.Paving.Slabs.Count)];
                    canvas.DrawRoundRect(x, top, width - 0.06f, step - 0.1f, 0.15f, 0.15f, paint);
                    x += width + 0.05f;
                }
    }

    IEnumerable<Vector2> Places(Scatter random, float perUnit, Vector2 without)
    {
        int count = (int)(size.X * size.Y * perUnit);
        for (int i = 0; i < count; i++)
        {
            var at = new Vector2(random.Between(-0.5f, 0.5f), random.Between(-0.5f, 0.5f)) * size;
            if (MathF.Abs(at.X) > without.X / 2 + 0.6f || MathF.Abs(at.Y) > without.Y / 2 + 0.7f) yield return at;
        }
    }
}

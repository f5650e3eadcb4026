using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// A sprite that takes time to draw. It is drawn once for each size in use; from then on the resulting picture is shown.
/// </summary>
public abstract class DrawnSprite : Sprite
{
    /// <summary>Larger pictures are drawn anew every time: they are few, and would fill the memory.</summary>
    const float LargestPicture = 640 * 640;

    public sealed override void Draw(Drawing drawing, SKRect rect)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        float scale = drawing.Scale;
        int edge = (int)Math.Min(int.MaxValue / 4, MathF.Ceiling(FixedEdge(rect.Size) * scale) + 1);
        bool stretched = rect.Width * scale > 2 * edge + 1;
        if (stretched) drawing.DrawPicture(drawing.Pictures.Get(this, 2 * edge + 1, rect.Height * scale, scale), rect, edge);
        else if (rect.Width * rect.Height * scale * scale > LargestPicture) PaintTinted(drawing.Canvas, rect, drawing.Paint);
        else drawing.DrawPicture(drawing.Pictures.Get(this, rect.Width * scale, rect.Height * scale, scale), rect, null);
    }

    /// <summary>What is drawn has colours of its own, so that another one, or a part of it, counts for the whole only.</summary>
    void PaintTinted(SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        bool isTinted = paint.Color != SKColors.White || paint.ColorFilter is not null;
        if (isTinted) canvas.SaveLayer(SKRect.Inflate(rect, Spill, Spill), paint);
        (paint.Color, paint.ColorFilter) = (SKColors.White, null);
        Paint(canvas, rect, paint);
        if (isTinted) canvas.Restore();
    }

    /// <summary>Draws into the rectangle; the paint may be changed.</summary>
    protected internal abstract void Paint(SKCanvas canvas, SKRect rect, SKPaint paint);

    /// <summary>
    /// The width at both sides that must not be stretched; infinite if no part may be. What lies between looks the same in
    /// every column.
    /// </summary>
    protected virtual float FixedEdge(SKSize size) => float.PositiveInfinity;
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// A rounded rectangle as everything in the interface is made of: a rim, a face with a light upper and a thick lower edge, and
/// the shadow under it. All lengths are in units of the design.
/// </summary>
public sealed class Shape : DrawnSprite
{
    public Corners Radius { get; set; }
    public Fill? Fill { get; set; }

    /// <summary>The band around the outside.</summary>
    public Edge Rim { get; set; }

    /// <summary>A second band inside the rim.</summary>
    public Edge Frame { get; set; }

    /// <summary>Inside the upper edge: a glint on what stands out, a shade in what lies deep.</summary>
    public Edge Light { get; set; }

    /// <summary>Inside the lower edge, which gives a button its thickness.</summary>
    public Edge Lip { get; set; }

    /// <summary>Under the shape, as far down as its size says.</summary>
    public Edge Shadow { get; set; }

    /// <summary>Around the rim of what is chosen.</summary>
    public Edge Glow { get; set; }

    public override float Spill => Math.Max(Shadow.Size, Glow.Size);

    protected override float FixedEdge(SKSize size) => Fill is { Columns: false }
        ? float.PositiveInfinity
        : Rim.Size + Frame.On(size) + (Radius.Relative ? Radius.Largest * Math.Min(size.Width, size.Height) : Radius.Largest);

    protected internal override void Paint(SKCanvas canvas, SKRect rect, SKPaint paint)
    {
        using var outer = Radius.Round(rect, 0);
        if (Shadow.Shown)
        {
            using var below = Radius.Round(SKRect.Create(rect.Left, rect.Top + Shadow.Size, rect.Width, rect.Height), 0);
            Paint(canvas, below, Shadow.Color, paint);
        }
        if (Glow.Shown)
        {
            using var around = Radius.Round(rect, -Glow.Size);
            Paint(canvas, around, Glow.Color, paint);
        }

        using var inner = Radius.Round(rect, Rim.Size);
        using var face = Frame.Shown ? Radius.Round(rect, Rim.Size + Frame.On(rect.Size)) : null;
        if (Rim.Shown && Fill is not { Opaque: true } && !Frame.Shown)
        {
            paint.Color = Rim.Color;
            canvas.DrawRoundRectDifference(outer, inner, paint);
        }
        else if (Rim.Shown) Paint(canvas, outer, Rim.Color, paint);
        if (Frame.Shown) Paint(canvas, inner, Frame.Color, paint);
        DrawFace(canvas, face ?? inner, paint);
    }

    void DrawFace(SKCanvas canvas, SKRoundRect face, SKPaint paint)
    {
        if (Fill is not null)
        {
            Fill.Apply(paint, face.Rect);
            canvas.DrawRoundRect(face, paint);
            paint.Shader?.Dispose();
            paint.Shader = null;
        }
        if (Lip.Shown) DrawInside(canvas, face, -Lip.Size, Lip.Color, paint);
        if (Light.Shown) DrawInside(canvas, face, Light.Size, Light.Color, paint);
    }

    /// <summary>Colours what the face leaves free of itself when it is moved down by a length.</summary>
    static void DrawInside(SKCanvas canvas, SKRoundRect face, float down, SKColor color, SKPaint paint)
    {
        using var whole = PathOf(face);
        using var moved = PathOf(face);
        moved.Transform(SKMatrix.CreateTranslation(0, down));
        using var band = whole.Op(moved, SKPathOp.Difference);
        paint.Color = color;
        canvas.DrawPath(band, paint);
    }

    static SKPath PathOf(SKRoundRect area)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(area);
        return builder.Detach();
    }

    static void Paint(SKCanvas canvas, SKRoundRect area, SKColor color, SKPaint paint)
    {
        paint.Color = color;
        canvas.DrawRoundRect(area, paint);
    }
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows a picture that is made while the game runs, such as a portrait, a video or a 3D figure.</summary>
public sealed class RawImage : Graphic
{
    readonly Tint tint = new();

    /// <summary>Belongs to whoever sets it.</summary>
    public SKImage? Picture { get; set => Change(ref field, value); }

    /// <summary>The part of the picture that is shown, from (0, 0) to (1, 1) with y up.</summary>
    public Rect Part { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    public bool Grey { get; set => Change(ref field, value); }

    /// <summary>Says that the picture's content has changed.</summary>
    public void Refresh() => Redraw();

    protected internal override void Draw(Drawing drawing)
    {
        if (Picture is null) return;
        tint.Apply(drawing.Paint, Color, Grey);
        var source = new SKRect(Part.X * Picture.Width, (1 - Part.MaxY) * Picture.Height, Part.MaxX * Picture.Width, (1 - Part.Y) * Picture.Height);
        drawing.Canvas.DrawImage(Picture, source, drawing.Bounds, Drawing.Smooth, drawing.Paint);
    }
}

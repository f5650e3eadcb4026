using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows a picture that is made while the game runs, such as a portrait, a video or a 3D figure.</summary>
public sealed class RawImage : Graphic
{
    /// <summary>Smaller copies of a picture, which are smoother, would go on showing what it held when they were made.</summary>
    static readonly SKSamplingOptions Live = new(SKFilterMode.Linear);

    readonly Tint tint = new();
    bool isLive;

    /// <summary>Belongs to whoever sets it.</summary>
    public SKImage? Picture { get; set => Change(ref field, value); }

    /// <summary>The part of the picture that is shown, from (0, 0) to (1, 1) with y up.</summary>
    public Rect Part { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    public bool Grey { get; set => Change(ref field, value); }

    /// <summary>Says that the picture's content has changed.</summary>
    public void Refresh()
    {
        isLive = true;
        Redraw();
    }

    protected internal override void Draw(Drawing drawing)
    {
        if (Picture is null) return;
        tint.Apply(drawing.Paint, Color, Grey);
        float width = Picture.Width, height = Picture.Height;
        var source = new SKRect(Part.X * width, (1 - Part.MaxY) * height, Part.MaxX * width, (1 - Part.Y) * height);
        drawing.Canvas.DrawImage(Picture, source, drawing.Bounds, isLive ? Live : Drawing.Smooth, drawing.Paint);
    }
}

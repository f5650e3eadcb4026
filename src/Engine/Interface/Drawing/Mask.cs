using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows what is below its object only inside its rectangle. Canvases with an order of their own escape it.</summary>
public sealed class Mask : InterfaceComponent
{
    SKRoundRect? area;

    public Corners Radius
    {
        get;
        set
        {
            field = value;
            area = null;
        }
    }

    protected override void Activated() => Rect.Mask = this;

    protected override void Deactivated()
    {
        if (Rect.Mask == this) Rect.Mask = null;
    }

    internal void Clip(SKCanvas canvas, SKSize size)
    {
        var rect = SKRect.Create(size);
        if (Radius == default) canvas.ClipRect(rect);
        else
        {
            if (area is null || area.Rect != rect) area = Radius.Round(rect, 0);
            canvas.ClipRoundRect(area, antialias: true);
        }
    }
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// A picture of the interface by itself, kept from frame to frame. It lies over a world that is new in every frame, and costs as
/// much of the screen as it covers.
/// </summary>
sealed class Overlay : IDisposable
{
    /// <summary>The covered area is made of squares of this many pixels, so that it has few parts.</summary>
    const int Cell = 32;

    readonly SKRegion covered = new();
    readonly List<SKRectI> parts = [];
    int coveredAreas;
    SKSurface? surface;
    SKCanvas? picture;
    SKSizeI size;

    /// <summary>The picture; a new one, which is empty, if it had another size.</summary>
    /// <param name="under">What it will be shown on.</param>
    public SKCanvas Open(SKCanvas under, SKSizeI wanted, out bool isNew)
    {
        isNew = surface is null || size != wanted;
        if (isNew)
        {
            surface?.Dispose();
            size = wanted;
            var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            surface = under.Context is { } card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
            // Asking for it leaves garbage each time.
            picture = surface.Canvas;
        }
        return picture!;
    }

    /// <summary>Finds out where the list draws anything.</summary>
    public void Cover(DisplayList list)
    {
        var areas = new HashCode();
        for (int i = 0; i < list.Count; i++) areas.Add(Cells(list[i].Bounds));
        if (areas.ToHashCode() == coveredAreas) return;
        coveredAreas = areas.ToHashCode();

        covered.SetEmpty();
        for (int i = 0; i < list.Count; i++) covered.Op(Cells(list[i].Bounds), SKRegionOperation.Union);
        parts.Clear();
        using var each = covered.CreateRectIterator();
        while (each.Next(out var part)) parts.Add(part);
    }

    public void Show(SKCanvas canvas)
    {
        foreach (var part in parts)
        {
            canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(part);
            canvas.DrawSurface(surface, 0, 0);
            canvas.Restore();
        }
    }

    static SKRectI Cells(SKRectI area) => new(
        area.Left / Cell * Cell, area.Top / Cell * Cell, (area.Right + Cell - 1) / Cell * Cell, (area.Bottom + Cell - 1) / Cell * Cell);

    public void Dispose()
    {
        surface?.Dispose();
        covered.Dispose();
    }
}

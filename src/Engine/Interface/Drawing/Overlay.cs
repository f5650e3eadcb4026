using System.Runtime.InteropServices;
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

    readonly List<SKRectI> parts = [];
    bool[] covered = [];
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
            covered = new bool[CellsIn(size.Width) * CellsIn(size.Height)];
            var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            surface = under.Context is { } card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
            picture = surface.Canvas;
        }
        return picture!;
    }

    /// <summary>Finds out where the list draws anything.</summary>
    public void Cover(DisplayList list)
    {
        int columns = CellsIn(size.Width);
        Array.Clear(covered);
        for (int i = 0; i < list.Count; i++)
        {
            var area = list[i].Bounds;
            for (int row = area.Top / Cell; row < CellsIn(area.Bottom); row++)
                covered.AsSpan(row * columns, columns)[(area.Left / Cell)..CellsIn(area.Right)].Fill(true);
        }
        parts.Clear();
        for (int row = 0; row < CellsIn(size.Height); row++) AddParts(covered.AsSpan(row * columns, columns), row * Cell);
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

    public void Dispose() => surface?.Dispose();

    /// <summary>Makes rectangles of what is covered in a row; those that are as wide as one above them join it.</summary>
    void AddParts(ReadOnlySpan<bool> row, int top)
    {
        for (int start = 0; start < row.Length; start++)
        {
            if (!row[start]) continue;
            int end = start + 1;
            while (end < row.Length && row[end]) end++;
            Join(new(start * Cell, top, end * Cell, top + Cell));
            start = end;
        }
    }

    void Join(SKRectI part)
    {
        foreach (ref var above in CollectionsMarshal.AsSpan(parts))
        {
            if (above.Bottom != part.Top || above.Left != part.Left || above.Right != part.Right) continue;
            above.Bottom = part.Bottom;
            return;
        }
        parts.Add(part);
    }

    static int CellsIn(int pixels) => (pixels + Cell - 1) / Cell;
}

using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The parts of the screen that must be drawn anew, as few rectangles that hardly overlap.</summary>
sealed class DirtyRegion
{
    const int Most = 24;
    readonly SKRectI[] rects = new SKRectI[Most + 1];

    public int Count { get; private set; }
    public SKRectI this[int index] => rects[index];

    public void Clear() => Count = 0;

    public void Add(SKRectI rect)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        for (int i = 0; i < Count; i++)
        {
            if (rects[i].Contains(rect)) return;
            var both = SKRectI.Union(rects[i], rect);
            if (Area(both) > Area(rects[i]) + Area(rect)) continue;
            // The larger rectangle may now touch others.
            rects[i] = rects[--Count];
            rect = both;
            i = -1;
        }
        rects[Count++] = rect;
        if (Count > Most) MergeLast();
    }

    void MergeLast()
    {
        var last = rects[--Count];
        int best = 0;
        long least = long.MaxValue;
        for (int i = 0; i < Count; i++)
        {
            long growth = Area(SKRectI.Union(rects[i], last)) - Area(rects[i]);
            if (growth < least) (best, least) = (i, growth);
        }
        rects[best] = SKRectI.Union(rects[best], last);
    }

    static long Area(SKRectI rect) => (long)rect.Width * rect.Height;
}

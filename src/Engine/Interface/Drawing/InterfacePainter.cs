using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Keeps a picture of the interface up to date by drawing anew only where something changed.</summary>
sealed class InterfacePainter : IDisposable
{
    readonly DirtyRegion dirty = new();
    readonly Drawing drawing = new();
    readonly SKPaint groupPaint = new();

    /// <summary>The list to fill for the coming frame.</summary>
    public DisplayList Next { get; private set; } = new();

    /// <summary>What the picture holds.</summary>
    public DisplayList Shown { get; private set; } = new();

    /// <summary>Draws the new list; false if nothing changed.</summary>
    /// <param name="all">The canvas holds nothing of what was drawn before.</param>
    public bool Paint(SKCanvas canvas, SKRectI screen, SKColor background, bool all)
    {
        dirty.Clear();
        FindChanges();
        if (all)
        {
            dirty.Clear();
            dirty.Add(screen);
        }
        for (int i = 0; i < dirty.Count; i++) PaintPart(canvas, dirty[i], background);
        TurnPage();
        return dirty.Count > 0;
    }

    public void Dispose()
    {
        drawing.Dispose();
        groupPaint.Dispose();
    }

    void TurnPage()
    {
        (Shown, Next) = (Next, Shown);
        Next.Clear();
    }

    void FindChanges()
    {
        int highest = -1;
        for (int i = 0; i < Next.Count; i++)
        {
            ref var item = ref Next[i];
            int before = item.Graphic.ListIndex;
            item.Graphic.ListIndex = i;
            if (before < 0 || before >= Shown.Count || Shown[before].Graphic != item.Graphic)
            {
                dirty.Add(item.Bounds);
                continue;
            }
            ref var old = ref Shown[before];
            old.Graphic = null!;
            if (!item.LooksLike(old))
            {
                dirty.Add(old.Bounds);
                dirty.Add(item.Bounds);
            }
            // It went below something that it used to cover.
            else if (before < highest) dirty.Add(item.Bounds);
            highest = Math.Max(highest, before);
        }
        for (int i = 0; i < Shown.Count; i++)
            if (Shown[i].Graphic is not null) dirty.Add(Shown[i].Bounds);
    }

    void PaintPart(SKCanvas canvas, SKRectI part, SKColor background)
    {
        int start = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(part);
        canvas.Clear(background);
        int scope = DisplayList.NoScope, empty = canvas.SaveCount;
        for (int i = 0; i < Next.Count; i++)
        {
            ref var item = ref Next[i];
            if (!item.Bounds.IntersectsWith(part)) continue;
            if (item.Scope != scope) Enter(canvas, ref scope, item.Scope, empty);
            drawing.Begin(canvas, item.Matrix, item.Size, item.Density);
            item.Graphic.Draw(drawing);
        }
        canvas.RestoreToCount(start);
    }

    /// <summary>
    /// Leaves masks and groups that have ended and opens the new ones. Each holds one state saved on the canvas.
    /// </summary>
    void Enter(SKCanvas canvas, ref int from, int to, int empty)
    {
        int shared = to;
        while (shared != DisplayList.NoScope && !IsAbove(shared, from)) shared = Next.ScopeAt(shared).Parent;
        canvas.RestoreToCount(empty + DepthOf(shared));
        Open(canvas, shared, to);
        from = to;
    }

    void Open(SKCanvas canvas, int above, int scope)
    {
        if (scope == above) return;
        ref var opened = ref Next.ScopeAt(scope);
        Open(canvas, above, opened.Parent);
        if (opened.Mask is { } mask)
        {
            canvas.Save();
            canvas.SetMatrix(opened.Matrix);
            mask.Clip(canvas, opened.Size);
            return;
        }
        groupPaint.Color = SKColors.White.WithAlpha((byte)MathF.Round(opened.Opacity * 255));
        canvas.ResetMatrix();
        canvas.SaveLayer(opened.Content, groupPaint);
    }

    bool IsAbove(int scope, int of)
    {
        while (of != DisplayList.NoScope && of != scope) of = Next.ScopeAt(of).Parent;
        return of == scope;
    }

    int DepthOf(int scope) => scope == DisplayList.NoScope ? 0 : Next.ScopeAt(scope).Depth;
}

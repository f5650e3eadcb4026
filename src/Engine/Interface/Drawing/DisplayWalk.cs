using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Collects what the canvases show, in drawing order.</summary>
/// <param name="unseen">Also takes what is faded away, as that can still be touched.</param>
struct DisplayWalk(DisplayList list, Vector2 screen, bool unseen = false)
{
    readonly SKRectI whole = new(0, 0, (int)screen.X, (int)screen.Y);
    Canvas canvas = null!;
    Matrix4x4? view;

    /// <summary>Adds a canvas with all that has no order of its own. A canvas inside another keeps the groups above it.</summary>
    public void Add(Canvas start)
    {
        canvas = start;
        view = start.Root.View;
        Visit(start.Object, GroupsAbove(start), true);
    }

    State GroupsAbove(Canvas start)
    {
        var state = new State(DisplayList.NoScope, 0, whole, true);
        float opacity = 1;
        for (var above = start.Object.Parent; above is not null; above = above.Parent)
        {
            if (above.Transform is not RectTransform { Group: { } group }) continue;
            opacity *= group.Alpha;
            state.Blocks &= group.BlocksPointer;
        }
        return opacity < 1 ? Fade(state, opacity) : state;
    }

    void Visit(SceneObject at, State state, bool first = false)
    {
        if (!at.ActiveSelf) return;
        if (at.Transform is RectTransform rect)
        {
            if (!first && rect.Canvas is { Sorted: true }) return;
            if (rect.Group is { } group)
            {
                state.Blocks &= group.BlocksPointer;
                if (group.Alpha <= 0 && !unseen) return;
                if (group.Alpha < 1) state = Fade(state, group.Alpha);
            }
            if (rect.Graphics.Count > 0 || rect.Mask is not null)
            {
                var size = new SKSize(rect.Width, rect.Height);
                var matrix = Placement.Of(rect, view, screen);
                foreach (var graphic in rect.Graphics) Add(graphic, matrix, size, state);
                if (rect.Mask is { } mask) state = Clip(state, mask, matrix, size);
            }
        }
        foreach (var child in at.Children) Visit(child, state);
    }

    void Add(Graphic graphic, in SKMatrix matrix, SKSize size, in State state)
    {
        float spill = graphic.Spill;
        var bounds = Pixels(matrix, new(-spill, -spill, size.Width + spill, size.Height + spill), state.Bounds);
        if (bounds.Width <= 0 || bounds.Height <= 0) return;
        list.Cover(state.Scope, bounds);
        list.Add(new()
        {
            Graphic = graphic,
            Matrix = matrix,
            Size = size,
            Density = canvas.Root.Scale,
            Bounds = bounds,
            Scope = state.Scope,
            Revision = graphic.Revision,
            Setting = state.Setting,
            Blocks = graphic.Hits && state.Blocks,
        });
    }

    State Fade(in State state, float opacity)
    {
        int setting = HashCode.Combine(state.Setting, opacity);
        int scope = Open(new() { Opacity = opacity }, state);
        return state with { Scope = scope, Setting = setting };
    }

    State Clip(in State state, Mask mask, in SKMatrix matrix, SKSize size)
    {
        var bounds = Pixels(matrix, SKRect.Create(size), state.Bounds);
        int setting = mask.Radius == default ? state.Setting : HashCode.Combine(state.Setting, bounds, mask.Radius);
        int scope = Open(new() { Opacity = 1, Mask = mask, Matrix = matrix, Size = size }, state);
        return state with { Scope = scope, Setting = setting, Bounds = bounds };
    }

    int Open(DisplayList.Scope scope, in State state)
    {
        scope.Parent = state.Scope;
        scope.Depth = state.Scope == DisplayList.NoScope ? 1 : list.ScopeAt(state.Scope).Depth + 1;
        return list.Open(scope);
    }

    static SKRectI Pixels(in SKMatrix matrix, SKRect rect, SKRectI within)
    {
        var mapped = matrix.MapRect(rect);
        var bounds = new SKRectI((int)MathF.Floor(mapped.Left) - 1, (int)MathF.Floor(mapped.Top) - 1,
            (int)MathF.Ceiling(mapped.Right) + 1, (int)MathF.Ceiling(mapped.Bottom) + 1);
        return SKRectI.Intersect(bounds, within);
    }

    record struct State(int Scope, int Setting, SKRectI Bounds, bool Blocks);
}

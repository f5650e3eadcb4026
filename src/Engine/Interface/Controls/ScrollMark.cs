using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// What is seen first in a content that scrolls, and how much of it has already gone, as a share of its size. Distances go to the
/// right and down from upper left corners.
/// </summary>
readonly record struct ScrollMark(RectTransform Item, Vector2 Gone)
{
    /// <param name="gone">How much of the content is out of sight before the view begins.</param>
    public static ScrollMark At(RectTransform content, Vector2 gone)
    {
        var item = content;
        // The items of lists stand in columns and grids; a row is an item itself.
        while (item.Layout is not (null or RowLayout) && FirstSeen(item, gone) is { } next)
        {
            gone -= Begin(next);
            item = next;
        }
        return new(item, gone / Vector2.Max(item.Size, Vector2.One));
    }

    /// <summary>How much of the content is out of sight when the same is seen first; null if that isn't there any more.</summary>
    public Vector2? GoneOf(RectTransform content)
    {
        if (!Item.Alive() || !Item.Object.ActiveInHierarchy) return null;
        var gone = Gone * Item.Size;
        for (var at = Item; at != content; at = at.ParentRect!) gone += Begin(at);
        return gone;
    }

    /// <summary>An item of which less than half is left at the edge isn't what one looks at.</summary>
    static RectTransform? FirstSeen(RectTransform list, Vector2 gone)
    {
        foreach (var child in list.Object.Children)
        {
            if (!child.ActiveSelf || child.Transform is not RectTransform { Floating: false } item) continue;
            var (seen, least) = (Begin(item) + item.Size - gone, item.Layout is null or RowLayout ? item.Size / 2 : Vector2.One);
            if (seen.X > least.X && seen.Y > least.Y) return item;
        }
        return null;
    }

    /// <summary>How far it is from its parent's upper left corner to its own.</summary>
    static Vector2 Begin(RectTransform item)
    {
        var (place, own, parent) = (item.LocalPosition, item.Rect, item.ParentRect!.Rect);
        return new(place.X - item.Shift.X + own.X - parent.X, parent.MaxY - (place.Y - item.Shift.Y + own.MaxY));
    }
}

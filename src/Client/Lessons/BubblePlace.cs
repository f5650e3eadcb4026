using System.Numerics;

namespace Core;

/// <summary>Finds where something can be said on a screen without hiding what is written there or can be pressed.</summary>
/// <param name="veil">Measures the screen, from its lower left corner.</param>
/// <param name="bubble">The size of what is said.</param>
sealed class BubblePlace(LessonVeil veil, Vector2 bubble)
{
    /// <summary>How far it stays away from the ring and from the edge of the screen, and how far the hand reaches down.</summary>
    const float Gap = 60, Edge = 16, HandReach = 230;

    /// <summary>A speech stands low in the middle, or as little aside as it can.</summary>
    static readonly Vector2[] spots =
    [
        new(0.5f, 0.2f), new(0.5f, 0.35f), new(0.7f, 0.2f), new(0.3f, 0.2f), new(0.7f, 0.35f), new(0.3f, 0.35f),
        new(0.75f, 0.5f),
    ];

    readonly Vector2 least = bubble / 2 + new Vector2(Edge), most = veil.Size - bubble / 2 - new Vector2(Edge);

    /// <summary>The middle of a speech over some pages.</summary>
    public Vector2 ForSpeech(SceneObject? pages) =>
        LeastHiding(spots.Select(spot => Vector2.Clamp(spot * veil.Size, least, most)), pages);

    /// <summary>The middle of what is said about a control: below it and the hand, beside it or above it.</summary>
    /// <param name="target">The ring around the control.</param>
    /// <param name="pressed">The button in it.</param>
    public Vector2 At(Rect target, RectTransform pressed)
    {
        float foot = Math.Min(target.Y - Gap, veil.AreaOf(pressed).Center.Y - HandReach);
        var near = Vector2.Clamp(target.Center, least, most);
        Vector2[] places =
        [
            near with { Y = foot - bubble.Y / 2 }, near with { X = target.MaxX + Gap + bubble.X / 2 },
            near with { X = target.X - Gap - bubble.X / 2 }, near with { Y = target.MaxY + Gap + bubble.Y / 2 },
        ];
        var possible = Array.FindAll(places, place => Vector2.Clamp(place, least, most) == place);
        return possible.Length == 0 ? near : LeastHiding(possible, pressed.GetInParents<CoreUIPage>()?.Object.Parent);
    }

    Vector2 LeastHiding(IEnumerable<Vector2> places, SceneObject? pages)
    {
        var (words, controls) = (new List<Label>(), new List<Control>());
        pages?.GetAll(words);
        pages?.GetAll(controls);
        words.RemoveAll(static label => label.Text.Length == 0);
        var seen = words.Select(static label => label.Rect).Concat(controls.Select(static control => control.Rect))
            .Select(veil.AreaOf).ToList();
        return places.MinBy(place => seen.Sum(area => HiddenShare(area, new(place - bubble / 2, bubble))));
    }

    /// <summary>A large card loses less than a small button under the same bubble.</summary>
    static float HiddenShare(Rect area, Rect cover)
    {
        var size = Vector2.Min(area.Max, cover.Max) - Vector2.Max(area.Min, cover.Min);
        return Math.Max(0, size.X) * Math.Max(0, size.Y) / (area.Width * area.Height);
    }
}

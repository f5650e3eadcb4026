using System.Collections;
using System.Numerics;

namespace Vorsk.Client;

/// <summary>Lets a list be seen to change.</summary>
public static class ListMotion
{
    /// <summary>Seconds.</summary>
    const float Leaving = 0.25f, Gliding = 0.5f, Springing = 0.3f, Apart = 0.04f;

    const float LeaveBy = 500;

    /// <summary>
    /// Shows other data: entries that are gone leave to the right, the others glide to their new places. Until they stand there,
    /// nothing in the list can be pressed. The items need a CanvasGroup, as does the list.
    /// </summary>
    public static Routine Glide<T>(this UIListHandler list, IReadOnlyList<T> entries, Action? whenDone = null,
        float seconds = Gliding) where T : class =>
        // On the page, since the player may leave the list for another tab meanwhile.
        list.GetInParents<GamePage>()!.Run(Move(list, entries, whenDone, seconds));

    /// <summary>Has entries spring in one after the other, as when a tab opens. They need a CanvasGroup.</summary>
    public static void SpringIn(this IReadOnlyList<InterfaceComponent> items)
    {
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            var group = item.Get<CanvasGroup>()!;
            (item.Transform.LocalScale, group.Alpha) = (new(0.85f), 0);
            item.Object.ScaleTo(Vector3.One, Springing).With(Ease.OutBack).After(i * Apart).Unscaled();
            group.FadeTo(1, Springing / 2).After(i * Apart).Unscaled();
        }
    }

    static IEnumerator Move<T>(UIListHandler list, IReadOnlyList<T> entries, Action? whenDone, float seconds) where T : class
    {
        List<ListItem<T>> items =
            [.. list.ParentObject.Children.Where(item => item.ActiveSelf).Select(item => item.Get<ListItem<T>>()!)];
        Vector2[] places = [.. items.Select(static item => item.Rect.AnchoredPosition)];
        var group = list.Get<CanvasGroup>()!;
        group.Interactable = false;
        for (int i = 0; i < items.Count; i++)
        {
            int to = IndexOf(entries, items[i].Entry);
            if (to < 0) Leave(items[i], Math.Min(Leaving, seconds));
            else if (to < places.Length && to != i) Go(items[i], places[to] - places[i], seconds);
        }
        yield return Wait.UnscaledSeconds(entries.Count > 0 ? seconds : Math.Min(Leaving, seconds));
        foreach (var item in items)
        {
            item.Object.StopTweens();
            item.Rect.Shift = default;
            item.Get<CanvasGroup>()!.Alpha = 1;
        }
        list.UpdateData(entries);
        group.Interactable = true;
        whenDone?.Invoke();
    }

    static void Leave(InterfaceComponent item, float seconds)
    {
        Go(item, new(LeaveBy, 0), seconds);
        item.Get<CanvasGroup>()!.FadeTo(0, seconds).Unscaled();
    }

    static void Go(InterfaceComponent item, Vector2 way, float seconds) =>
        item.Object.Tween(Vector2.Zero, way, seconds, shift => item.Rect.Shift = shift).With(Ease.InOutCubic).Unscaled();

    static int IndexOf<T>(IReadOnlyList<T> entries, T wanted) where T : class
    {
        for (int i = 0; i < entries.Count; i++)
            if (ReferenceEquals(entries[i], wanted)) return i;
        return -1;
    }
}

using System.Numerics;

namespace Vorsk.Client;

/// <summary>A gathered thing on its way from the field to the list of objectives.</summary>
public sealed class ObjectiveUIObject : InterfaceComponent
{
    Action? arrived;

    /// <summary>How far it first jumps aside, at random.</summary>
    public Vector2 MinPos { get; set; } = new(-70, 30);
    public Vector2 MaxPos { get; set; } = new(70, 130);
    public float InitDuration { get; set; } = 0.25f;
    public float MoveDuration { get; set; } = 0.45f;

    /// <param name="from">Place on the canvas, from its middle.</param>
    public void Fly(Sprite picture, Vector2 from, RectTransform target, Action onArrived)
    {
        arrived = onArrived;
        Get<Image>()!.Sprite = picture;
        var aside = from + new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle()) * (MaxPos - MinPos) + MinPos;
        Object.Tween(from, aside, InitDuration, Place).With(Ease.OutBack).OnDone(() => FlyTo(target, aside));
    }

    void FlyTo(RectTransform target, Vector2 from)
    {
        var to = Rect.ParentRect!.FromScreen(target.ToScreen(default));
        Object.Tween(from, to, MoveDuration, Place).With(Ease.InCubic).OnDone(Object.Destroy);
    }

    void Place(Vector2 point) => Rect.AnchoredPosition = point;

    /// <summary>Whatever ends the flight, the thing counts as arrived; otherwise the list would wait for it.</summary>
    protected override void Removed() => arrived?.Invoke();
}

using System.Numerics;

namespace Vorsk.Client;

/// <summary>What can be done with the hero of a pressed card. It opens at the card.</summary>
public sealed class HeroMenu : InterfaceComponent
{
    const float Gap = 12;

    [Child] readonly Button useButton = null!;
    IconDraggable card = null!;

    /// <summary>The hero whose card was pressed.</summary>
    public long Hero { get; private set; }

    /// <summary>Whether there is a place for him in the team.</summary>
    public bool CanUse { set => useButton.Interactable = value; }

    public void Open(IconDraggable card)
    {
        (this.card, Hero) = (card, card.ModelId);
        Object.ActiveSelf = true;
        Place();
    }

    public void Close() => Object.ActiveSelf = false;

    /// <summary>The list may still bring the card into view, and it stands elsewhere in a turned window.</summary>
    protected override void LateUpdate() => Place();

    void Place()
    {
        var (area, own, panel) = (card.Rect.Rect, Rect.Rect, Rect.ParentRect!);
        float below = At(new(0, area.Y)).Y - Gap - own.Height;
        float y = below >= panel.Rect.Y + Gap ? below : At(new(0, area.MaxY)).Y + Gap;
        float x = Math.Clamp(At(area.Center).X - own.Width / 2, panel.Rect.X + Gap, panel.Rect.MaxX - Gap - own.Width);
        Rect.AnchoredPosition = new Vector2(x - panel.Rect.X, y - panel.Rect.Y) + own.Size * Rect.Pivot;
    }

    /// <summary>Where a point of the card is, as seen from the panel.</summary>
    Vector2 At(Vector2 point) => Rect.ParentRect!.FromScreen(card.Rect.ToScreen(point));
}

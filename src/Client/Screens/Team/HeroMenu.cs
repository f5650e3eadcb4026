using System.Numerics;

namespace Vorsk.Client;

/// <summary>What can be done with the hero of a pressed card. It opens at the card.</summary>
public sealed class HeroMenu : InterfaceComponent
{
    const float Gap = 12;

    [Child] readonly Button useButton = null!;

    /// <summary>The hero whose card was pressed.</summary>
    public long Hero { get; private set; }

    /// <summary>Whether there is a place for him in the team.</summary>
    public bool CanUse { set => useButton.Interactable = value; }

    public void Open(IconDraggable card)
    {
        Hero = card.ModelId;
        Object.ActiveSelf = true;
        var (area, own, panel) = (card.Rect.Rect, Rect.Rect, Rect.ParentRect!);
        float below = At(card, new(0, area.Y)).Y - Gap - own.Height;
        float y = below >= panel.Rect.Y + Gap ? below : At(card, new(0, area.MaxY)).Y + Gap;
        float x = Math.Clamp(At(card, area.Center).X - own.Width / 2, panel.Rect.X + Gap, panel.Rect.MaxX - Gap - own.Width);
        Rect.AnchoredPosition = new Vector2(x - panel.Rect.X, y - panel.Rect.Y) + own.Size * Rect.Pivot;
    }

    public void Close() => Object.ActiveSelf = false;

    Vector2 At(IconDraggable card, Vector2 point) => Rect.ParentRect!.FromScreen(card.Rect.ToScreen(point));
}

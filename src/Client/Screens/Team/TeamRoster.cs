using System.Numerics;

namespace Vorsk.Client;

/// <summary>The cards of all heroes, with the menus that say which are shown and in which order.</summary>
public sealed class TeamRoster : InterfaceComponent
{
    const float MoveSeconds = 0.25f;

    static readonly string[] ClassTexts = ["#ROSTER_ALL", "#STRENGTH", "#SPEED", "#WISDOM", "#BALANCED"];
    static readonly (RosterOrder Order, string Text)[] Orders =
    [
        (RosterOrder.HighestRank, "#ROSTER_HIGHEST_RANK"), (RosterOrder.LowestRank, "#ROSTER_LOWEST_RANK"),
        (RosterOrder.HighestLevel, "#ROSTER_HIGHEST_LEVEL"), (RosterOrder.LowestLevel, "#ROSTER_LOWEST_LEVEL"),
    ];

    [Child] readonly DropDown classPanel = null!;
    [Child] readonly DropDown rankLevelPanel = null!;
    [Child] readonly Label owned = null!;
    [Child] readonly SceneObject veil = null!;
    [Child("HeroPanel")] readonly UIListHandler list = null!;
    [Child("HeroPanel")] readonly ScrollView scroll = null!;
    RosterView view = new(0, RosterOrder.HighestRank);
    Tween? moving;

    /// <summary>The player moves the list himself.</summary>
    public event Action? Moved;

    /// <summary>Nothing is to be chosen now.</summary>
    [NotAuthored]
    public bool IsDimmed { set => veil.ActiveSelf = value; }

    public IEnumerable<IconDraggable> Cards =>
        list.ParentObject.Children.Select(static card => card.Get<IconDraggable>()!).Where(static card => card.Object.ActiveSelf);

    /// <summary>Draws the cards anew, as after a change of the heroes or of what the player owns.</summary>
    public void Show()
    {
        var all = RosterEntry.All().ToList();
        owned.Text = Text("#HERO_OWNED", all.Count(static entry => entry.Owned is not null), all.Count);
        list.UpdateData([.. view.Arrange(all)]);
    }

    /// <summary>Moves the list until a card is whole to be seen.</summary>
    public void BringIntoView(IconDraggable card)
    {
        var area = scroll.Rect.Rect;
        float top = InList(card.Rect, card.Rect.Rect.MaxY), bottom = InList(card.Rect, card.Rect.Rect.Y);
        float by = top > area.MaxY ? area.MaxY - top : bottom < area.Y ? area.Y - bottom : 0;
        if (by == 0) return;
        var content = scroll.Content!;
        float from = content.AnchoredPosition.Y;
        moving = Object.Tween(from, from + by, MoveSeconds,
            y => content.AnchoredPosition = content.AnchoredPosition with { Y = y });
    }

    protected override void Created()
    {
        classPanel.SetOptions([.. ClassTexts.Select(static key => Text(key))], 0);
        rankLevelPanel.SetOptions([.. Orders.Select(static order => Text(order.Text))], 0);
        classPanel.Changed += type => Sort(view with { HeroClass = type });
        rankLevelPanel.Changed += index => Sort(view with { Order = Orders[index].Order });
        scroll.Scrolled += _ => { if (moving is not { Running: true }) Moved?.Invoke(); };
    }

    void Sort(RosterView wanted)
    {
        view = wanted;
        Show();
        Moved?.Invoke();
    }

    float InList(RectTransform card, float y) => scroll.Rect.FromScreen(card.ToScreen(new Vector2(0, y))).Y;

    static string Text(string key, params object[] values) => LocalizationManager.Instance.GetString(key, values);
}

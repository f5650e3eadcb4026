using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// The groups of controls of both HUD layouts: which can be seen, and which can be used. That holds for whichever layout is in
/// use.
/// </summary>
sealed class InputGroups
{
    const int Count = 8;
    readonly CanvasGroup?[] portrait = new CanvasGroup?[Count], landscape = new CanvasGroup?[Count];
    CanvasGroup?[]? current;
    BattleUIType shown = BattleUIType.All, usable = BattleUIType.All;

    /// <summary>A lying window has buttons for what is a swipe or a tap upright. They come with the right to use them.</summary>
    BattleUIType Usable => usable.HasFlag(BattleUIType.DodgeSwipe) ? usable | BattleUIType.DodgeButton : usable;
    BattleUIType Shown => shown | Usable & BattleUIType.PortraitExemptions;

    public void Add(bool isPortrait, BattleUIType type, CanvasGroup group) =>
        (isPortrait ? portrait : landscape)[IndexOf(type)] = group;

    public void Use(bool isPortrait)
    {
        current = isPortrait ? portrait : landscape;
        Apply();
    }

    /// <summary>
    /// A single group of the layout in use. What the player sees for a swipe is the button that stands for it there.
    /// </summary>
    public CanvasGroup? Find(BattleUIType type) =>
        current == landscape && type == BattleUIType.DodgeSwipe ? Find(BattleUIType.DodgeButton) : current?[IndexOf(type)];

    /// <summary>A single group; one that the layout lacks can't be used.</summary>
    public bool CanUse(BattleUIType type) => current?[IndexOf(type)] is { Interactable: true };

    public bool AreVisible(BattleUIType mask) => current != null && Holds(Shown, mask);
    public bool AreActive(BattleUIType mask) => current != null && Holds(Usable, mask);

    public void Show(BattleUIType mask, bool visible)
    {
        shown = Change(shown, mask, visible);
        Apply();
    }

    public void Activate(BattleUIType mask, bool active)
    {
        usable = Change(usable, mask, active);
        Apply();
    }

    void Apply()
    {
        for (int i = 0; i < Count; i++)
            if (current?[i] is { } group)
                (group.Alpha, group.Interactable) =
                    (Shown.HasFlag((BattleUIType)(1 << i)) ? 1 : 0, Usable.HasFlag((BattleUIType)(1 << i)));
    }

    /// <summary>A mask below 0 stands for no group at all.</summary>
    static BattleUIType Known(BattleUIType mask) => mask > 0 ? mask : BattleUIType.None;

    static bool Holds(BattleUIType groups, BattleUIType mask) => groups.HasFlag(Known(mask));
    static BattleUIType Change(BattleUIType groups, BattleUIType mask, bool on) =>
        on ? groups | Known(mask) : groups & ~Known(mask);
    static int IndexOf(BattleUIType type) => BitOperations.TrailingZeroCount((int)type);
}

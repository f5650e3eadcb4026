using System.Numerics;

namespace Vorsk.Client;

/// <summary>The groups of controls of both HUD layouts. Only those of the layout in use count.</summary>
sealed class InputGroups
{
    const int Count = 8;
    readonly CanvasGroup?[] portrait = new CanvasGroup?[Count], landscape = new CanvasGroup?[Count];
    CanvasGroup?[]? current;

    public void Add(bool isPortrait, BattleUIType type, CanvasGroup group) =>
        (isPortrait ? portrait : landscape)[IndexOf(type)] = group;

    /// <summary>Takes what can be used over to the other layout.</summary>
    public void Use(bool isPortrait)
    {
        var next = isPortrait ? portrait : landscape;
        if (next == current) return;
        if (current != null)
        {
            for (int i = 0; i < Count; i++)
                if (current[i] is { } from && next[i] is { } to) to.Interactable = from.Interactable;
            // Upright the player taps and swipes instead, so these say nothing about the buttons.
            if (!isPortrait)
                foreach (var type in (ReadOnlySpan<BattleUIType>)[BattleUIType.DodgeButton, BattleUIType.Attack])
                    if (next[IndexOf(type)] is { } button) button.Interactable = true;
        }
        current = next;
    }

    /// <summary>A single group; one that the layout lacks can't be used.</summary>
    public bool CanUse(BattleUIType type) => current?[IndexOf(type)] is { Interactable: true };

    public bool AreVisible(BattleUIType mask) => All(mask, static group => group.Alpha > 0);
    public bool AreActive(BattleUIType mask) => All(mask, static group => group.Interactable);

    public void Show(BattleUIType mask, bool visible)
    {
        for (int i = 0; i < Count; i++)
            if (Holds(mask, i) && current?[i] is { } group) group.Alpha = visible ? 1 : 0;
    }

    public void Activate(BattleUIType mask, bool active)
    {
        for (int i = 0; i < Count; i++)
            if (Holds(mask, i) && current?[i] is { } group) group.Interactable = active;
    }

    bool All(BattleUIType mask, Predicate<CanvasGroup> test)
    {
        if (current == null) return false;
        for (int i = 0; i < Count; i++)
            if (Holds(mask, i) && current[i] is { } group && !test(group)) return false;
        return true;
    }

    static bool Holds(BattleUIType mask, int index) => mask > 0 && ((int)mask >> index & 1) != 0;
    static int IndexOf(BattleUIType type) => BitOperations.TrailingZeroCount((int)type);
}

namespace Vorsk.Client;

public sealed partial class BattleInputManager
{
    public void AddCanvasGroup(bool isPortrait, BattleUIType battleUIType, CanvasGroup group) =>
        Groups.Add(isPortrait, battleUIType, group);

    /// <summary>From now on the groups of this layout count.</summary>
    public void ToggleCurrentCanvasGroup(bool isPortrait) => Groups.Use(isPortrait);

    public void SetVisible(bool isVisible, BattleUIType mask) => Groups.Show(mask, isVisible);
    public bool IsVisible(BattleUIType mask) => Groups.AreVisible(mask);
    public bool IsActive(BattleUIType mask) => Groups.AreActive(mask);

    public void SetActive(bool setIsActive, BattleUIType mask)
    {
        Groups.Activate(mask, setIsActive);
        if (mask > 0 && mask.HasFlag(BattleUIType.Joystick)) movement.Stop();
    }

    /// <summary>Has what the player does with these groups announced as events, or no longer.</summary>
    public void SetEventThrowable(bool enable, BattleUIType mask)
    {
        // Whoever is taught the flick may take the button for it.
        if (mask.HasFlag(BattleUIType.DodgeSwipe)) mask |= BattleUIType.DodgeButton;
        eventThrowFlags = enable ? eventThrowFlags | mask : eventThrowFlags & ~mask;
    }

    public void ResetEventThrowFlags() => eventThrowFlags = BattleUIType.None;

    public bool IsEventThrowable(BattleUIType type) => (eventThrowFlags & type) == type;

    /// <summary>Tells tutorials what happened with a group of controls, if they want to know.</summary>
    internal void Announce(ConstEvents happening, BattleUIType group, object source, params ReadOnlySpan<object?> details)
    {
        if (IsEventThrowable(group)) EventSystem.Instance?.Broadcast(happening, source, details.ToArray());
    }

    internal void AnnounceSkill(int buttonIndex, bool result) =>
        Announce(ConstEvents.BattleInputManager_Skills, GroupOfSkill(buttonIndex), this, result, buttonIndex,
            buttonIndex == ULTI_BUTTON_INDEX);

    static BattleUIType GroupOfSkill(int buttonIndex) =>
        buttonIndex == ULTI_BUTTON_INDEX ? BattleUIType.SkillsUltimate : BattleUIType.SkillsNormal;
}

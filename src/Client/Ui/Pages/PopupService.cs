using System.Collections;
using System.Numerics;
using AppStates;
using static Vorsk.Client.LocalizationManager;

namespace Core.UI;

/// <summary>The usual popups. Titles, texts and labels come in the player's language.</summary>
public static class PopupService
{
    public static PopupPage ShowGeneralPopup(string title, string description) =>
        ShowBlockScreenMessagePopup(title, description, showCloseButton: true);

    /// <summary>Without a close button, the back key and whoever shows it can close it.</summary>
    public static PopupPage ShowBlockScreenMessagePopup(string title, string message, bool showCloseButton) =>
        Show(title, message, popup => popup.HasCross = showCloseButton);

    /// <param name="closed">Called for the cross, which is only there if this is given.</param>
    public static PopupPage ShowBlockScreenMessagePopupWithTwoButtons(
        string title, string message, PopupButton left, PopupButton right, Action? closed = null) =>
        ShowWithButtons(title, message, [left, right], closed);

    /// <inheritdoc cref="ShowBlockScreenMessagePopupWithTwoButtons"/>
    public static PopupPage ShowBlockScreenMessagePopupWithCenterButton(string title, string message, PopupButton center,
        Action? closed = null) =>
        ShowWithButtons(title, message, [center], closed);

    /// <summary>As the popup with one button, for routines that go on when it is gone.</summary>
    public static IEnumerator ShowBlockScreenMessagePopupWithCenterButtonFlow(
        string title, string message, PopupButton center, Action? closed = null)
    {
        var popup = ShowBlockScreenMessagePopupWithCenterButton(title, message, center, closed);
        while (popup.IsShown) yield return null;
    }

    /// <summary>The connection is lost for good: the only way on is from the beginning.</summary>
    public static PopupPage ShowConnectionErrorReloginPopup() =>
        Show(Text("#MBOX_HEADER_CONNECTOR"), Text("#MBOX_MSG_RELOGIN"), popup =>
        {
            popup.Buttons = [new(Text("#OK"), DefaultCallback.ForceRestart)];
            popup.BackPressed = static () => { };
        });

    /// <summary>A battle has ended in a way that leaves nothing to show.</summary>
    public static PopupPage ShowBattleEndPopup(string title, string description) => Show(title, description, popup =>
    {
        popup.Buttons = [new(Text("#OK"), static () => App.StateManager.GoToState<HomeAppState>())];
        popup.BackPressed = () => popup.OnPress(0);
    });

    /// <summary>Stays until whoever shows it closes it, so that what is tried again stays covered meanwhile.</summary>
    public static PopupPage ShowRetryErrorPopup(string title, string description) => Show(title, description, popup =>
    {
        popup.Buttons = [new(Text("#RETRY"))];
        popup.BackPressed = () => popup.OnPress(0);
        popup.StaysOpen = true;
    });

    /// <summary>Ends when the player wants to try again.</summary>
    public static IEnumerator ShowRetryErrorPopupFlow(string title, string description)
    {
        var popup = ShowRetryErrorPopup(title, description);
        while (popup is { IsShown: true, IsAnswered: false }) yield return null;
        popup.Close();
    }

    /// <summary>Says something over a battle, and stays until whoever shows it closes it.</summary>
    public static TutorialBattlePopupHandler ShowTutorialBattlePopup(TutorialBattlePopupData data) =>
        CoreUI.ShowPage<TutorialBattlePopupHandler>(popup => popup.Data = data);

    /// <summary>Shows the way from a point of the world to one of the map.</summary>
    /// <param name="description">The key of a text.</param>
    public static TutorialBattleMovementPopupHandler ShowTutorialBattleMovementPopup(
        string description, Vector3 startWorldPos, Vector3 endMapPos, TUTORIAL_POPUP_POS popupPos) =>
        CoreUI.ShowPage<TutorialBattleMovementPopupHandler>(popup =>
            popup.Data = new(description, startWorldPos, endMapPos, popupPos));

    public static DebugLogConsoleHandler ShowDebugLogConsole() => CoreUI.ShowPage<DebugLogConsoleHandler>();

    static PopupPage ShowWithButtons(string title, string message, IReadOnlyList<PopupButton> buttons, Action? closed) =>
        Show(title, message,
            popup => (popup.Buttons, popup.HasCross, popup.CrossPressed) = (buttons, closed is not null, closed));

    static PopupPage Show(string title, string message, Action<PopupPage> fill) => CoreUI.ShowPage<PopupPage>(popup =>
    {
        (popup.Title, popup.Message) = (title, message);
        fill(popup);
    });
}

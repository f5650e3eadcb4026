namespace Vorsk.Client;

/// <summary>
/// The menu over a battle, which stands still if the player fights alone: tells the keys, and lets him go on or leave.
/// </summary>
public sealed class SettingMenuUIHandler : InterfaceComponent
{
    [Child] readonly SceneObject rootPanel = null!;
    [Child] readonly SceneObject mainPage = null!;
    [Child] readonly SceneObject confirmPage = null!;
    [Child] readonly SceneObject exitButton = null!;
    [Child("MainPage/Title/Text")] readonly Label title = null!;
    [Child] readonly SceneObject heroKeys = null!;
    bool hasLeft, stays, isKeyDown;
    int opened;

    public bool IsOpen => rootPanel.ActiveSelf;

    public void OpenMenuUI()
    {
        Show(root: true, main: true);
        // The key that opened the menu is still to be let go.
        isKeyDown = Interface.Input.KeyHeld(Key.Escape);
        opened = Time.Frame;
        exitButton.ActiveSelf = !BattleRoomInfoDataManager.Instance.Data.IsMultiplayer;
        title.Key = ClientManager.Instance is { IsPaused: true } ? "#PAUSE_TITLE" : "#PAUSE_TITLE_TOGETHER";
        heroKeys.ActiveSelf = ClientManager.Instance?.PlayerState is { HeroIds.Count: > 1 };
    }

    public void CloseMenuUI() => Show(root: false, main: false);

    /// <summary>The battle is over. Who has left it sees the menu as it is until another scene stands.</summary>
    public void End()
    {
        stays = hasLeft;
        CloseMenuUI();
    }

    public void OnResumeClicked()
    {
        CloseMenuUI();
        ClientManager.Instance?.Resume(isBattleFx: false);
    }

    public void OnExitClicked() => Show(root: true, main: false);

    public void OnStayClicked() => Show(root: true, main: true);

    /// <summary>However often it is pressed, the battle is left once.</summary>
    public void OnConfirmClicked()
    {
        if (hasLeft) return;
        hasLeft = true;
        (ClientManager.Instance as TutorialClientManager)?.SendFailedMissionResult();
        ClientManager.Instance?.ForceStopGame();
    }

    protected override void Created()
    {
        CloseMenuUI();
        BattleOrientationChoice.Apply();
    }

    protected override void Update()
    {
        if (!CoreUI.IsCancelShortcutInvoked) return;
        if (isKeyDown) isKeyDown = false;
        // After a short tap, which ends in the frame in which it began, that is heard of in the next one.
        else if (IsOpen && Time.Frame <= opened + 1) return;
        else if (IsOpen) OnResumeClicked();
        // While the player's hands are bound, the key doesn't reach the button of the menu.
        else if (ClientManager.Instance is { IsInputPaused: true, IsPaused: false } client) client.Hud?.OnSettingButtonClicked();
    }

    void Show(bool root, bool main)
    {
        if (stays) return;
        rootPanel.ActiveSelf = root;
        mainPage.ActiveSelf = main;
        confirmPage.ActiveSelf = root && !main;
    }
}

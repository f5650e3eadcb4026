using static Vorsk.Client.LocalizationManager;

namespace AppStates;

/// <summary>Keeps the player's log-in and sees where he goes on.</summary>
public sealed class PostLoginCheckAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        string id = $"{App.UserData.AccountLogin.UserID}";
        App.Analytics.SetGuid(id);
        // Battles find the player among others by it.
        (PlayerData.Instance.UserID, PlayerData.Instance.FriendID, PlayerData.Instance.UserName) =
            (id, id, App.UserData.AccountLogin.DisplayName);
        if (TutorialManager.Instance?.IsDebugReset() == true) App.UserData.ForgetLessons();
        Save();
    }

    void Save()
    {
        if (App.UserData.Save())
        {
            if (App.UserData.Tutorial.IsFinished || App.Config.TutorialConfig is null) Next<ProceedToHomeAppState>();
            else Next<ProceedToTutorialAppState>();
            return;
        }
        MessageBox.ShowYesNo(Text("#MBOX_HEADER_ERROR"), App.UserData.DiskTrouble, pressed =>
        {
            if (pressed == MessageBox.Buttons.Yes) Save();
            else DefaultCallback.ForceRestart();
        });
    }
}

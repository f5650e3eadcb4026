namespace AppStates;

/// <summary>Keeps the player's log-in and sees where he goes on.</summary>
public sealed class PostLoginCheckAppState : State
{
    public override void OnEnter(Type? previous, object? entry) => Save();

    void Save()
    {
        if (App.UserData.SaveToLocal())
        {
            Next<ProceedToHomeAppState>();
            return;
        }
        MessageBox.ShowYesNo(Text("#MBOX_HEADER_ERROR"), Text("#MBOX_MSG_DISKACCESSERROR"), pressed =>
        {
            if (pressed == MessageBox.Buttons.Yes) Save();
            else DefaultCallback.ForceRestart();
        });
    }

    static string Text(string key) => LocalizationManager.Instance.GetString(key);
}

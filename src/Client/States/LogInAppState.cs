namespace AppStates;

/// <summary>Gets the player an account, new or known to the server.</summary>
public sealed class LogInAppState : State
{
    TitleMenuPage? page;

    static AccountLoginData Account => App.UserData.AccountLogin;

    public override void OnEnter(Type? previous, object? entry)
    {
        page = App.UI.GetCurrentPage(CoreUI.Layers.Menu) as TitleMenuPage;
        RegisterGuest();
    }

    public override void OnExit(Type next)
    {
        page.IfAlive()?.EnableLoginSet(false);
        page.IfAlive()?.EnableInfoSet(false);
    }

    void RegisterGuest()
    {
        page.IfAlive()?.EnableInfoSet(true, LocalizationManager.Instance.GetString("#INFO_REGISTERNEWACCOUNT"));
        var register = new Register(Account.DeviceID);
        Ask(register, answer =>
        {
            Log.Info("Register Response Received");
            GoOn((ulong)answer.UserId, answer.Token, "guest");
        }, code =>
        {
            DefaultCallback.HandleError(register, code, () => Next<LogInAppState>());
            return true;
        });
    }

    /// <param name="mode">The way in, as the maker's platform is told of it.</param>
    void GoOn(ulong userId, string token, string mode)
    {
        (Account.UserID, Account.Token) = (userId, token);
        NetworkManager.Instance.Token = token;
        App.UserData.SaveToLocal();
        App.Analytics.TrackEvent("register", "Account", new Dictionary<string, object?> { ["mode"] = mode });
        Next<AccountRegistrationCheckAppState>();
    }
}

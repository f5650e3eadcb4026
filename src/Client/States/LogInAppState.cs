using static Vorsk.Client.LocalizationManager;

namespace AppStates;

/// <summary>Gets the player an account, a new one or his own. He is only asked how if there is more than one way.</summary>
public sealed class LogInAppState : State
{
    readonly SocialLogIn socialLogIn = new();
    TitleMenuPage? page;
    LoginType loginType;

    public enum LoginType { Guest, Social }

    static AccountLoginData Account => App.UserData.AccountLogin;
    static ISocialNetwork Network => App.SocialNetwork;

    public override void OnEnter(Type? previous, object? entry)
    {
        page = App.UI.GetCurrentPage(CoreUI.Layers.Menu) as TitleMenuPage;
        Listen(ConstEvents.Title_PlayNowButtonClicked, () => Choose(LoginType.Guest));
        Listen(ConstEvents.Title_SocialLoginButtonClicked, () => Choose(LoginType.Social));
        Listen(ConstEvents.NameEntry_TermsOfUseClick, NameInputAppState.OpenTerms);
        Listen(ConstEvents.NameEntry_EnterClick, LogIn);
        if (Network.Name.Length > 0) page.IfAlive()?.EnableLoginSet(true);
        else Choose(LoginType.Guest);
    }

    public override void OnExit(Type next)
    {
        socialLogIn.End();
        App.UI.HidePage(nameof(TermsAgreementOverlayPage), CoreUI.Layers.Overlay);
        page.IfAlive()?.EnableLoginSet(false);
        page.IfAlive()?.EnableInfoSet(false);
    }

    void Choose(LoginType type)
    {
        loginType = type;
        if (App.Config.UrlTermsOfUse.Length > 0) CoreUI.Show<TermsAgreementOverlayPage>();
        else LogIn();
    }

    void LogIn()
    {
        App.UI.HidePage(nameof(TermsAgreementOverlayPage), CoreUI.Layers.Overlay);
        page.IfAlive()?.EnableInfoSet(true, Text("#INFO_REGISTERNEWACCOUNT"));
        if (loginType == LoginType.Guest) RegisterGuest();
        else LogInSocially();
    }

    void RegisterGuest()
    {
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

    void LogInSocially() => socialLogIn.Begin(token =>
    {
        if (token is null)
        {
            TellOfFailure();
            return;
        }
        Ask(new LoginSocial(token), answer =>
        {
            Account.SocialLoginID = token;
            GoOn(answer.UserId, answer.Token, Network.Name.ToLowerInvariant());
        }, _ => TellOfFailure());
    });

    bool TellOfFailure()
    {
        MessageBox.ShowErrorOk(Text("#MBOX_HEADER_LOGIN"), Text("#MBOX_MSG_FBLOGINERROR"), _ => Next<LogInAppState>());
        return true;
    }

    /// <summary>From now on the player uses this account.</summary>
    /// <returns>Whether it reached the disk.</returns>
    internal static bool Take(ulong userId, string token)
    {
        (Account.UserID, Account.Token) = (userId, token);
        NetworkManager.Instance.Token = token;
        return App.UserData.SaveToLocal();
    }

    /// <param name="mode">The way in, as the maker's platform is told of it.</param>
    void GoOn(ulong userId, string token, string mode)
    {
        if (!Take(userId, token))
        {
            // The next state reads it again, and would lead back here.
            DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR", App.UserData.DiskTrouble, () => GoOn(userId, token, mode));
            return;
        }
        App.Analytics.TrackEvent("register", "Account", new Dictionary<string, object?> { ["mode"] = mode });
        Next<AccountRegistrationCheckAppState>();
    }
}

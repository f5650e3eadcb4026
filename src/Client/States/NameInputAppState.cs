using static endpoint.NETWORKCONSTANTS;

namespace AppStates;

/// <summary>
/// Lets a player choose his name before anything else: the game has to be set to begin with it, and goes on with its usual start.
/// </summary>
public sealed class NameInputAppState : State
{
    NameInputOverlayPage page = null!;

    static AccountLoginData Account => App.UserData.AccountLogin;

    public override void OnEnter(Type? previous, object? entry)
    {
        Listen(ConstEvents.NameEntry_TermsOfUseClick, OpenTerms);
        Listen(ConstEvents.NameEntry_EnterClick, Submit);
        page = CoreUI.ShowPage<NameInputOverlayPage>();
    }

    public override void OnExit(Type next) => page.Close();

    internal static void OpenTerms() => ApplicationUtility.OpenURL_Checked(App.Config.UrlTermsOfUse, "http");

    void Submit()
    {
        page.EnableEnterButton(false);
        Run(DeveloperStart.OpenAccount(() =>
        {
            if (UserData.ConnectServer && Account.Token.Length == 0) Register();
            else GiveName();
        }));
    }

    void Register() => Ask(new Register(Account.DeviceID), answer =>
    {
        LogInAppState.Take((ulong)answer.UserId, answer.Token);
        GiveName();
    });

    void GiveName() => Ask(new ChangeName(page.NameInputValue), answer =>
    {
        Account.DisplayName = answer.Name;
        App.UserData.SaveToLocal();
        App.EventSystem.Broadcast(ConstEvents.NameEntry_Finish, this);
        Next<StartAppState>();
    }, Refused);

    /// <summary>The button comes back once the player has changed something.</summary>
    static bool Refused(NETWORKCONSTANTS code)
    {
        if (code is not (INVALID_NAME or NOT_AVAILABLE_NAME)) return false;
        var texts = LocalizationManager.Instance;
        string reason = texts.GetString(DefaultCallback.ErrorCodeToLocalizationKey(code));
        MessageBox.ShowErrorOk(texts.GetString("#MBOX_HEADER_NAMEINPUT"), texts.GetString("#MBOX_MSG_NAMEINPUTERROR", reason));
        return true;
    }
}

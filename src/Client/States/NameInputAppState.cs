using static endpoint.NETWORKCONSTANTS;

namespace AppStates;

/// <summary>Lets a player choose his name before anything else.</summary>
public sealed class NameInputAppState : State
{
    NameInputOverlayPage page = null!;

    public override void OnEnter(Type? previous, object? entry)
    {
        Listen(ConstEvents.NameEntry_TermsOfUseClick, OpenTerms);
        Listen(ConstEvents.NameEntry_EnterClick, Submit);
        page = CoreUI.Show<NameInputOverlayPage>();
    }

    public override void OnExit(Type next) => page.Close();

    internal static void OpenTerms() => ApplicationUtility.OpenURL_Checked(App.Config.UrlTermsOfUse, "http");

    void Submit()
    {
        page.EnableEnterButton(false);
        Ask(new ChangeName(page.NameInputValue), answer =>
        {
            App.UserData.AccountLogin.DisplayName = answer.Name;
            App.EventSystem.Broadcast(ConstEvents.NameEntry_Finish, this);
            Next<ProceedToHomeAppState>();
        }, Refused);
    }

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

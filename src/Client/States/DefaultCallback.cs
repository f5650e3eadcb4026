using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace AppStates;

/// <summary>
/// The one place where a request that failed becomes something that the player reads, and the ways back to the beginning of the
/// game.
/// </summary>
public static class DefaultCallback
{
    const string Failure = "#MBOX_HEADER_ERROR", News = "#MBOX_HEADER_UPATE";

    static FailedMessages Failed => SingleInstances.Get<FailedMessages>();

    /// <summary>The player is asked whether to try the server again. Until he answers, nobody needs to look for news.</summary>
    public static bool IsOfferingRetry => Failed.Any;

    /// <summary>What new messages do when they are refused or fail, from now on.</summary>
    public static void Install() =>
        (NetworkManager.Instance.OnError, NetworkManager.Instance.OnWWWError) = (HandleError, OnNetworkOrHttpError);

    public static void HandleError(MessageBase message, NETWORKCONSTANTS errorCode) =>
        HandleError(message, errorCode, whenClosed: null);

    /// <param name="whenClosed">Called after the player has read of an error that he can go on with.</param>
    public static void HandleError(MessageBase message, NETWORKCONSTANTS errorCode, Action? whenClosed)
    {
        if (!OnStandardMetaServerError(message, errorCode)) OnUnhandledError(message, errorCode, whenClosed);
    }

    /// <summary>Tells of an error with which the game can't go on.</summary>
    /// <returns>False for all other errors, of which nothing is told.</returns>
    public static bool OnStandardMetaServerError(MessageBase message, NETWORKCONSTANTS errorCode)
    {
        switch (errorCode)
        {
            case NETWORKCONSTANTS.AUTH_FAILED: OfferRestart(News, "#ERROR_META_AUTH_FAILED", LogOutAndRestart); break;
            case NETWORKCONSTANTS.AUTH_USER_BANNED: OfferRestart(Failure, "#MBOX_MSG_ACCOUNTSUSPENDED", ForceRestart); break;
            case NETWORKCONSTANTS.SERVER_IS_IN_MAINTENANCE: OfferRestart(Failure, "#MBOX_MSG_MAINTENANCE", ForceRestart); break;
            case NETWORKCONSTANTS.DATA_VERSION_MISSMATCH: OfferRestart(News, "#MBOX_MSG_UPDATEAVAILABLE", ForceRestart); break;
            case NETWORKCONSTANTS.FORCE_UPDATE when App.Config.UrlGooglePlayStore.Length > 0:
                ShowErrorUpdate(Text(News), Text("#ERROR_META_FORCE_UPDATE"), _ => ForceUpdate());
                break;
            // No button brings another version then, but the server may have one meanwhile.
            case NETWORKCONSTANTS.FORCE_UPDATE: OfferRestart(News, "#ERROR_META_FORCE_UPDATE", ForceRestart); break;
            // It may be the server that is too old.
            case NETWORKCONSTANTS.UNKNOWN_CLIENT_VERSION:
                OfferRestart(Failure, "#ERROR_META_UNKNOWN_CLIENT_VERSION", ForceRestart);
                break;
            default: return false;
        }
        return true;
    }

    public static void OnUnhandledError(MessageBase message, NETWORKCONSTANTS errorCode, Action? whenClosed)
    {
        string reason = Text(ErrorCodeToLocalizationKey(errorCode));
        if (IsDone(errorCode)) ShowErrorOk(Text("#MBOX_HEADER_NOTICE"), reason, _ => whenClosed?.Invoke());
        else ShowErrorOk(Text(Failure), Text("#MBOX_MSG_ERROR", reason), _ => whenClosed?.Invoke());
    }

    /// <summary>
    /// The player has what he asks for, as after an answer that he never saw or from another run of the game. Nothing has failed.
    /// </summary>
    static bool IsDone(NETWORKCONSTANTS code) => code is NETWORKCONSTANTS.ALREADY_CLAIMED or NETWORKCONSTANTS.ALL_REWARD_CLAIMED
        or NETWORKCONSTANTS.GIFT_CLAIMED or NETWORKCONSTANTS.CODE_ALREADY_REDEEMED or NETWORKCONSTANTS.PAYMENT_EXISTS
        or NETWORKCONSTANTS.SKILL_ALREADY_UNLOCKED or NETWORKCONSTANTS.HERO_IS_EXISTED
        or NETWORKCONSTANTS.MISSION_ALREADY_COMPLETED;

    public static string ErrorCodeToLocalizationKey(NETWORKCONSTANTS errorCode) => $"#ERROR_META_{errorCode}";

    /// <summary>Messages that fail while the box is open share it.</summary>
    public static void OnNetworkOrHttpError(MessageBase message, WWWErrorInfo errorInfo)
    {
        if (!errorInfo.IsNetworkOrHttpError || !Failed.Add(message)) return;
        OnNetworkOrHttpError(errorInfo, () =>
        {
            // Whoever sent it may want it no more.
            foreach (var failed in Failed.Take())
                if (failed.IsOpen) failed.Send();
        });
    }

    /// <summary>Tells why the server can't be reached, and lets the player try again.</summary>
    public static void OnNetworkOrHttpError(WWWErrorInfo errorInfo, Action retry) =>
        OfferRetry(Failure, Text("#MBOX_MSG_NETWORKERROR", Text(errorInfo.Error ?? "")), retry);

    /// <summary>Content on this machine can't be read. The game fetches it again as it begins.</summary>
    public static void TellOfDamage() => OfferRestart(Failure, "#MBOX_MSG_DAMAGED", ForceRestart);

    /// <summary>A box with two ways on: once more, or from the beginning.</summary>
    /// <param name="title">The key of a text.</param>
    /// <param name="message">The text itself.</param>
    public static MessageBoxOverlayPage OfferRetry(string title, string message, Action retry) =>
        ShowErrorRetryRestart(Text(title), message, pressed =>
        {
            if (pressed == Buttons.Retry) retry();
            if (pressed == Buttons.Restart) ForceRestart();
        });

    /// <summary>Begins the whole game anew.</summary>
    public static void ForceRestart()
    {
        ClearTheScreen();
        App.Instance!.Reset();
        App.StateManager.GoToState<StartAppState>();
    }

    public static void LogOutAndRestart()
    {
        App.UserData.AccountLogin.SetDefault();
        App.UserData.SaveToLocal();
        ForceRestart();
    }

    /// <summary>Opens the page where the new version lies, if there is one.</summary>
    public static void ForceUpdate()
    {
        ApplicationUtility.OpenURL_Checked(App.Config.UrlGooglePlayStore, "http");
        ForceRestart();
    }

    /// <summary>Goes back to the logo and keeps all else.</summary>
    public static void ForceToBeginning() => App.StateManager.GoToState<LogoAppState>();

    public static void ShowExitAppPrompt() =>
        ShowYesNo(Text("#MAIN_APPLICATION_QUIT_TITLE"), Text("#MAIN_APPLICATION_QUIT_DESCRIPTION"), pressed =>
        {
            if (pressed == Buttons.Yes) TerminateApp();
        });

    public static void TerminateApp() => App.Window?.Close();

    public static void ForceToMinimizeApp() => App.Window?.Minimise();

    static void ClearTheScreen()
    {
        Failed.Take();
        ClearQueuedMessageBoxes();
        App.UI.HideAllPagesExceptLayer(CoreUI.Layers.Debug);
        EmptyScene.Instance.Load();
    }

    static void OfferRestart(string title, string message, Action restart) =>
        ShowErrorRestart(Text(title), Text(message), _ => restart());

    /// <summary>Those that wait for the player to say whether they are sent again.</summary>
    sealed class FailedMessages
    {
        List<MessageBase> waiting = [];

        public bool Any => waiting.Count > 0;

        /// <returns>Whether it is the first one.</returns>
        public bool Add(MessageBase message)
        {
            waiting.Add(message);
            return waiting.Count == 1;
        }

        public List<MessageBase> Take()
        {
            var taken = waiting;
            waiting = [];
            return taken;
        }
    }
}

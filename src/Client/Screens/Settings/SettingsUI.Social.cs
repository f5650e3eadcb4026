using AppStates;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Links the game to an account of a social network, so that the player finds it again on other machines.</summary>
public sealed partial class SettingsUI
{
    [Child] readonly SceneObject social = null!;
    [Child("Social/Link")] readonly SceneObject linkButton = null!;
    [Child("Social/Linked")] readonly SceneObject linkedButton = null!;

    readonly SocialLogIn socialLogIn = new();

    static ISocialNetwork Network => App.SocialNetwork;
    static bool IsLinked => Account.SocialLoginID.Length > 0;

    public void OnSocialPressed() => ShowYesNo(
        Text("#MBOX_FACEBOOKCONNECT_TITLE"),
            Text(IsLinked ? "#MBOX_FACEBOOK_UNLINK" : "#MBOX_FACEBOOKCONNECT_DESCRIPTION"), pressed =>
        {
            if (pressed != Buttons.Yes) return;
            if (IsLinked) Unlink();
            else socialLogIn.Begin(Link);
        });

    void ShowSocialButton()
    {
        social.ActiveSelf = Network.Name.Length > 0;
        linkButton.ActiveSelf = !IsLinked;
        linkedButton.ActiveSelf = IsLinked;
    }

    /// <summary>This machine begins a new game. The linked one waits for the next log-in.</summary>
    static void Unlink() => ShowOk(Text("#MBOX_FACEBOOKCONNECT_TITLE"), Text("#MBOX_FACEBOOK_UNLINK_CONFIRM"), static _ =>
    {
        Account.SetDefault();
        Account.Delete(App.Config.AccountRegistrationFileName);
        DefaultCallback.ForceRestart();
    });

    void Link(string? accessToken)
    {
        if (accessToken is null)
        {
            ShowErrorOk(Text("#MBOX_HEADER_LOGIN"), Text("#MBOX_MSG_FBLOGINERROR"));
            return;
        }
        Ask(new LinkSocialAccount(accessToken), answer => Accept(accessToken, answer.Token, "#SETTINGS_LINKFACEBOOK"), code =>
        {
            if (code != NETWORKCONSTANTS.SOCIAL_ACCOUNT_LINKED) return false;
            Ask("#SETTINGS_ALREADYLINKFACEBOOK", yes => Choose(accessToken, loadsOther: yes));
            return true;
        });
    }

    /// <summary>The account has a game already. One of the two is given up, but only after a second question.</summary>
    void Choose(string accessToken, bool loadsOther) =>
        Ask(loadsOther ? "#SETTINGS_OVERWRITESAVEGAME" : "#SETTINGS_LOADSAVEGAME", yes =>
        {
            if (!yes) return;
            if (loadsOther) Ask(new LoginSocial(accessToken), answer => ChangePlayer(accessToken, answer.UserId, answer.Token));
            else Ask(new ForceLinkSocialAccount(accessToken), answer =>
            {
                Accept(accessToken, answer.Token, "#SETTINGS_FORCELINKFACEBOOK");
                Scene.Get<TopBarUI>()?.UpdateInfo();
                Heroes.Instance.RefreshList();
            });
        });

    /// <summary>The token shows the server who the player is from now on.</summary>
    void Accept(string accessToken, string token, string message)
    {
        Store(accessToken, token);
        ShowOk(Text("#MBOX_HEADER_NOTICE"), Text(message));
    }

    /// <summary>Somebody else plays from here on, so the game begins anew with him.</summary>
    void ChangePlayer(string accessToken, ulong userId, string token)
    {
        Account.UserID = userId;
        Store(accessToken, token);
        DefaultCallback.ForceRestart();
    }

    void Store(string accessToken, string token)
    {
        (Account.SocialLoginID, Account.Token) = (accessToken, token);
        NetworkManager.Instance.Token = token;
        App.UserData.SaveToLocal();
        ShowSocialButton();
    }

    static void Ask(string message, Action<bool> then) =>
        ShowYesNo(Text("#MBOX_HEADER_NOTICE"), Text(message), pressed => then(pressed == Buttons.Yes));
}

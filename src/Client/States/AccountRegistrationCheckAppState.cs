using net.tamrel.vorsk.schema.user;
using static Vorsk.Client.LocalizationManager;

namespace AppStates;

/// <summary>Opens the player's account and fetches what home needs to know of him.</summary>
public sealed class AccountRegistrationCheckAppState : State
{
    TitleMenuPage? page;
    bool hasHeroes, hasInventory;

    static AccountLoginData Account => App.UserData.AccountLogin;

    public override void OnEnter(Type? previous, object? entry)
    {
        page = App.UI.GetCurrentPage(CoreUI.Layers.Menu) as TitleMenuPage;
        hasHeroes = hasInventory = false;
        Retrieve();
    }

    public override void OnExit(Type next) => page.IfAlive()?.EnableInfoSet(false);

    void Retrieve()
    {
        Tell("#INFO_RETRIEVEGAMEACCOUNT");
        if (!App.UserData.Load() || !MachineKey.Current.CanBeUsed)
        {
            DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR", App.UserData.DiskTrouble, Retrieve);
            return;
        }
        if (Account.DeviceID.Length == 0)
            Account.DeviceID = MachineKey.Current.DeviceIdFor(NetworkManager.Instance.VortlEnvironment?.EnvironmentId ?? "");
        if (Account.Token.Length == 0)
        {
            Next<LogInAppState>();
            return;
        }
        NetworkManager.Instance.Token = Account.Token;
        var home = new HomeInfoMessage();
        Ask(home, answer =>
        {
            Log.Info($"connector url is {answer.ConnectorServer}");
            NetworkManager.Instance.ConnectorWebsocketIP = answer.ConnectorServer ?? "";
            DownloadGameData();
        }, code => DefaultCallback.OnStandardMetaServerError(home, code) || OfferRestart(code));
    }

    void DownloadGameData()
    {
        Tell("#INFO_DOWNLOADINGGAMEDATA");
        AskForPlayer(new MyInfo(), Take);
    }

    void Take(ResponseMyInfoT info)
    {
        App.UserData.Game.InitPlayerInfo();
        App.UserData.UpdateMyInfo(info);
        AskForPlayer(new GetCompactHeroList(), answer =>
        {
            Heroes.Instance.UpdateHeroList(answer);
            hasHeroes = true;
            GoOn();
        });
        AskForPlayer(new GetInventory(), answer =>
        {
            App.Player.UpdateInventory(answer);
            hasInventory = true;
            GoOn();
        });
    }

    /// <summary>The answers may come in any order.</summary>
    void GoOn()
    {
        if (hasHeroes && hasInventory) Next<PostLoginCheckAppState>();
    }

    void AskForPlayer<T>(Message<T> message, Action<T> then) where T : class => Ask(message, then, code =>
    {
        if (!DefaultCallback.OnStandardMetaServerError(message, code))
            DefaultCallback.OfferRetry("#MBOX_HEADER_LOGIN", Text("#MBOX_MSG_RETRYDOWNLOADGAMEDATA"), message.Send);
        return true;
    });

    static bool OfferRestart(NETWORKCONSTANTS code)
    {
        string reason = Text(DefaultCallback.ErrorCodeToLocalizationKey(code));
        MessageBox.ShowErrorRestart(
            Text("#MBOX_HEADER_ERROR"), Text("#MBOX_MSG_ERROR", reason), _ => DefaultCallback.ForceRestart());
        return true;
    }

    void Tell(string key) => page.IfAlive()?.EnableInfoSet(true, Text(key));
}

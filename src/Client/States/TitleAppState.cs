using System.Collections;
using Tamrel.Network;
using Tamrel.VORTL.Plugins;

namespace AppStates;

/// <summary>Shows the title, and prepares all that must be known before the player can start.</summary>
public sealed class TitleAppState : State
{
    /// <summary>The scene behind the title, and behind downloads.</summary>
    public const string PictureName = "scenes/Title";

    /// <summary>What has to be done before the player can start.</summary>
    const int TaskCount = 3;

    TitleMenuPage page = null!;

    public override void OnEnter(Type? previous, object? entry)
    {
        Listen(ConstEvents.Title_StartButtonClicked, () => Next<AccountRegistrationCheckAppState>());
        Run(Prepare());
    }

    public override void OnExit(Type next)
    {
        LoadingOverlay.Hide();
        page.IfAlive()?.EnableStartSet(false);
    }

    IEnumerator Prepare()
    {
        // The server is looked for while the picture is made.
        var search = UserData.ConnectServer ? Find() : null;
        if (App.UI.GetCurrentPage(CoreUI.Layers.Menu) is not TitleMenuPage) yield return ShowTitle();
        page = (TitleMenuPage)App.UI.GetCurrentPage(CoreUI.Layers.Menu)!;
        page.SetVersionText(NetworkManager.Instance.AppVersion);
        page.EnableStartSet(false);
        LoadingOverlay.Show(LoadingOverlay.Widgets.ProgressBar);
        Progress(0);
        while (search is { IsCompleted: false }) yield return null;
        if (search?.Exception?.GetBaseException() is { } failure) TellWhy(failure);
        else if (search is null) Offer();
        else Connect(search.Result);
    }

    /// <summary>What was there before goes once the title's picture stands.</summary>
    static IEnumerator ShowTitle()
    {
        yield return App.Instance!.Scene.Load(PictureName, inBackground: true);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        CoreUI.ShowPage<TitleMenuPage>().PlayBgm();
    }

    static async Task<(ServerLink Server, VORTLEnvironment Environment, bool HasBegunAnew)> Find()
    {
        var server = await NetworkManager.Instance.FindServer!();
        var configuration = new VORTLConfiguration
        {
            BaseUrl = server.Address + "env/",
            DefaultMetaServerUrl = server.Address.AbsoluteUri,
        };
        try
        {
            var found = await new VORTLManager(configuration, server.Handler).GetEnvironment(BuildInfo.Current.BuildNumber);
            return (server, found.Environment, false);
        }
        catch (EnvironmentMismatchException e) when (server.IsOwn)
        {
            return (server, e.Fetched, true);
        }
    }

    void Connect((ServerLink Server, VORTLEnvironment Environment, bool HasBegunAnew) found)
    {
        var network = NetworkManager.Instance;
        network.Connect(found.Server);
        // The address may have changed since the environment was learned.
        network.VortlEnvironment = found.Environment with { MetaServerUrl = found.Server.Address.AbsoluteUri };
        if (found.HasBegunAnew) Forget(found.Environment);
        Progress(1);
        var time = new GetServerTime();
        Ask(time, answer =>
        {
            ServerClock.Instance.Set(answer.Server);
            Run(CheckContent());
        }, code =>
        {
            DefaultCallback.HandleError(time, code, () => Next<TitleAppState>());
            return true;
        });
    }

    IEnumerator CheckContent()
    {
        Progress(2);
        var check = new ContentCheckFlow(App.Instance!);
        yield return check;
        if (check.HasFailed) OfferRetry(check.Trouble);
        else Offer();
    }

    void Offer()
    {
        LoadingOverlay.Hide();
        page.SetVersionText(UserData.ConnectServer
            ? NetworkManager.Instance.AppVersionDetails : NetworkManager.Instance.AppVersion);
        page.EnableStartSet(true);
        // Any earlier the cover could come over the question.
        Listen(ConstEvents.Core_BackPressedOnRoot, DefaultCallback.ShowExitAppPrompt);
        // While the player looks at the title, home gets ready.
        Run(App.UI.Foresee(nameof(HomeUI)));
    }

    /// <summary>The game's own server has lost its players, so the game begins with a new one.</summary>
    static void Forget(VORTLEnvironment environment)
    {
        Log.Warning("The server has begun anew, and so does the player.");
        VORTLManager.CacheEnvironment(environment);
        App.UserData.AccountLogin.CopyFrom(new());
        App.UserData.SaveToLocal();
    }

    void TellWhy(Exception failure)
    {
        Log.Error(failure);
        OfferRetry(failure switch
        {
            NoServerException { TextKey: var key } => key,
            EnvironmentMismatchException => "#SERVER_OTHER",
            _ => "#SERVER_FAILED",
        });
    }

    static void Progress(int done) =>
        LoadingOverlay.SetProgress((float)done / TaskCount, LocalizationManager.Text("#LOADING_META_DATA"), "");

    void OfferRetry(string key) =>
        DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR", LocalizationManager.Text(key), () => Next<TitleAppState>());
}

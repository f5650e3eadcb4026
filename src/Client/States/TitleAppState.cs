using System.Collections;
using Tamrel.Network;
using Tamrel.VORTL.Plugins;

namespace AppStates;

/// <summary>Shows the title, and prepares all that must be known before the player can start.</summary>
public sealed class TitleAppState : State
{
    const string PictureName = "scenes/Title";

    /// <summary>What has to be done before the player can start.</summary>
    const int TaskCount = 3 + UIDatamanager.TaskCount;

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
        if (App.UI.GetCurrentPage(CoreUI.Layers.Menu) is not TitleMenuPage) yield return ShowTitle();
        page = (TitleMenuPage)App.UI.GetCurrentPage(CoreUI.Layers.Menu)!;
        page.SetVersionText(NetworkManager.Instance.AppVersion);
        page.EnableStartSet(false);
        LoadingOverlay.Show(LoadingOverlay.Widgets.ProgressBar);
        if (UserData.ConnectServer) yield return Connect();
        else Offer();
    }

    /// <summary>What was there before goes once the title's picture stands.</summary>
    static IEnumerator ShowTitle()
    {
        yield return App.Instance!.Scene.Load(PictureName, inBackground: true);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        CoreUI.Show<TitleMenuPage>().PlayBgm();
    }

    IEnumerator Connect()
    {
        var network = NetworkManager.Instance;
        var finding = network.FindServer!();
        while (!finding.IsCompleted) yield return null;
        if (finding.Exception is { } failure)
        {
            Log.Error("There is no server.", failure);
            OfferRetry(LocalizationManager.Text((failure.InnerException as NoServerException)?.TextKey ?? "#SERVER_FAILED"));
            yield break;
        }
        network.Connect(finding.Result);
        Progress(1);

        var looking = new VORTLManager(ConfigurationOf(finding.Result), finding.Result.Handler).GetEnvironment(BuildInfo.Current.BuildNumber);
        while (!looking.IsCompleted) yield return null;
        if (looking.Exception?.GetBaseException() is EnvironmentMismatchException mismatch && finding.Result.IsOwn) Forget(mismatch.Fetched);
        else if (looking.Exception is { } refusal)
        {
            Log.Error(refusal);
            OfferRetry(LocalizationManager.Text("#SERVER_OTHER"));
            yield break;
        }
        else network.VortlEnvironment = looking.Result.Environment with { MetaServerUrl = finding.Result.Address.AbsoluteUri };

        Progress(2);
        Ask(new GetServerTime(), answer =>
        {
            ServerClock.Instance.Set(answer.Server);
            Run(CheckContent());
        });
    }

    IEnumerator CheckContent()
    {
        Progress(3);
        var check = new ContentCheckFlow(App.Instance!);
        yield return check;
        if (check.HasFailed) OfferRetry(LocalizationManager.Text("#MBOX_MSG_ERRORDLC"));
        else Offer();
    }

    void Offer()
    {
        LoadingOverlay.Hide();
        page.SetVersionText(UserData.ConnectServer ? NetworkManager.Instance.AppVersionDetails : NetworkManager.Instance.AppVersion);
        page.EnableStartSet(true);
    }

    /// <summary>The game's own server has lost its players, so the game begins with a new one.</summary>
    static void Forget(VORTLEnvironment environment)
    {
        Log.Warning("The server has begun anew, and so does the player.");
        VORTLManager.CacheEnvironment(environment);
        NetworkManager.Instance.VortlEnvironment = environment;
        App.UserData.AccountLogin.CopyFrom(new());
        App.UserData.SaveToLocal();
    }

    static void Progress(int done) => LoadingOverlay.SetProgress((float)done / TaskCount, "", "");

    void OfferRetry(string message) => DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR", message, () => Next<TitleAppState>());

    static VORTLConfiguration ConfigurationOf(ServerLink link) =>
        new() { BaseUrl = link.Address + "env/", DefaultMetaServerUrl = link.Address.AbsoluteUri };
}

using System.Collections;

namespace AppStates;

/// <summary>Brings the content on this machine up to date and begins to use it. From there the way leads home.</summary>
public sealed class DlcDownloadAppState : State
{
    /// <summary>What can't be read is fetched once more before the player hears of it.</summary>
    const int Tries = 2;

    /// <summary>Seconds. A shorter download isn't seen.</summary>
    const float Patience = 0.3f;

    LazyDownload? agreed;

    public override void OnEnter(Type? previous, object? entry)
    {
        agreed = entry as LazyDownload;
        App.EnableUIEventSystem(App.DISABLE_FACTOR.LOADING, disable: true);
        Run(ShowCover());
        Listen(ConstEvents.DlcDownload_DownloadClicked, () => Next<DlcDownloadAppState>());
        bool isAgain = previous == typeof(DlcDownloadAppState);
        var work = new Flow(agreed is null ? BringUpToDate(isAgain) : FetchAgreed()) { WillContinueOnExceptions = false };
        work.OnException += fault => OfferRetry(DownLoadFlow.TroubleOf(DownLoadFlow.IsDiskTrouble(fault)));
        Run(work);
    }

    /// <summary>Home takes the cover away once it stands.</summary>
    public override void OnExit(Type next)
    {
        if (next != typeof(HomeAppState)) LoadingOverlay.Hide();
        App.EnableUIEventSystem(App.DISABLE_FACTOR.LOADING, disable: false);
    }

    /// <summary>Only the title's picture is seen behind it, wherever the player comes from.</summary>
    static IEnumerator ShowCover()
    {
        yield return Wait.UnscaledSeconds(Patience);
        var scene = Scene.Current;
        if (scene.Loaded is not { Name: "Title" }) yield return scene.Load(TitleAppState.PictureName, inBackground: true);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        LoadingOverlay.ShowLoadingWithTips();
    }

    /// <summary>Looks after the tables every time, even if no archive has changed.</summary>
    /// <param name="isAgain">The player tries once more. What has arrived stays, and isn't fetched again.</param>
    IEnumerator BringUpToDate(bool isAgain)
    {
        if (isAgain) FindWhatIsMissing(App.UserData.NewSummary);
        if (!UserData.ConnectServer)
        {
            yield return ClientMstDataManager.Instance.InitLoading();
            GoHome();
            yield break;
        }
        string trouble = DownLoadFlow.TroubleOf(isDisk: false);
        for (int i = 0; i < Tries; i++)
        {
            if (UIDatamanager.GenerateDownloadList() is not { } tables) break;
            var download = CreateDownload();
            download.AddThreadTaskInfoList(App.UserData.ThreadTaskList);
            download.AddDownloads(tables);
            yield return download;
            trouble = download.Trouble;
            if (download.DownloadFailed) break;
            App.UserData.ClearDLC();
            var loading = new ContentLoadingFlow(App.Instance!);
            yield return loading;
            // Damaged records of battles are worth another try, but keep nobody from home.
            if (!loading.HasFailed && (i == Tries - 1 || !ClientMstDataManager.Instance.IsDamaged))
            {
                GoHome();
                yield break;
            }
            if (AssetBundleManager.Instance.Summary is { } offered) FindWhatIsMissing(offered);
        }
        OfferRetry(trouble);
    }

    /// <summary>What else there is stays as it is.</summary>
    IEnumerator FetchAgreed()
    {
        string[] names = [.. App.UserData.DownloadList.Select(static archive => archive.FileName)];
        AssetBundleManager.Instance.Summary?.UpdateMarkDownloads(names);
        var download = CreateDownload();
        yield return download;
        if (download.DownloadFailed) OfferRetry(download.Trouble);
        else GoHome();
    }

    static DownLoadFlow CreateDownload()
    {
        var download = new DownLoadFlow(App.Instance!, withUI: true, LocalizationManager.Text("#DECOMPRESSING"));
        download.AddDownloads(App.UserData.DownloadList);
        return download;
    }

    void GoHome()
    {
        App.UserData.ClearDLC();
        if (!App.UserData.Tutorial.IsFinished) App.EventSystem.Broadcast(ConstEvents.DlcDownload_Finish, this);
        App.UserData.StartPreloadFlow();
        Next<HomeAppState>(agreed?.Target);
    }

    static void FindWhatIsMissing(AssetBundleSummary? offered)
    {
        var installed = AssetBundleSummary.LoadInstalled();
        App.UserData.InitDLCInfo(installed, offered ?? installed);
    }

    /// <param name="trouble">The key of what has gone wrong.</param>
    void OfferRetry(string trouble) => DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR", LocalizationManager.Text(trouble),
        () => Next<DlcDownloadAppState>());
}

/// <summary>The player has agreed to a download on his way somewhere.</summary>
/// <param name="Target">Where he goes on after it.</param>
public sealed record LazyDownload(object? Target);

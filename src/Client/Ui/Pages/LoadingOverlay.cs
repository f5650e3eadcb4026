using static Core.UI.LoadingOverlay.Widgets;

namespace Core.UI;

/// <summary>
/// Covers the screen while the game waits. There is one cover at most; showing it again only changes what is on it.
/// </summary>
public static class LoadingOverlay
{
    /// <summary>What the cover shows.</summary>
    [Flags]
    public enum Widgets
    {
        LoopingGraphic = 1,
        TipsDisplay = 2,
        ProgressBar = 4,
        Default = LoopingGraphic,
        Tips = LoopingGraphic | TipsDisplay,
        Loading = LoopingGraphic | ProgressBar,
        All = LoopingGraphic | TipsDisplay | ProgressBar,
    }

    static LoadingOverlayPage? LoadingPage => SingleInstances.Find<LoadingOverlayPage>();

    public static void ApplyConfig(LoadingOverlayConfig config) => SingleInstances.Set(config);

    public static LoadingOverlayPage Show(Widgets widgets)
    {
        if (LoadingPage is { } shown)
        {
            shown.Object.MoveToFront();
            shown.Set(widgets);
            return shown;
        }
        var service = CoreUI.Instance ?? throw new InvalidOperationException("The loading overlay needs the page service.");
        var config = SingleInstances.Get<LoadingOverlayConfig>();
        var page = (LoadingOverlayPage)service.ShowPage(config.LoadingOverlayPageKey, CoreUI.Layers.Overlay);
        SingleInstances.Set(page);
        page.Config = config;
        page.Set(widgets);
        page.ProgressBar?.Reset();
        return page;
    }

    public static LoadingOverlayPage ShowWait() => Show(LoopingGraphic);
    public static LoadingOverlayPage ShowTips() => Show(Tips);
    public static LoadingOverlayPage ShowLoading() => Show(Loading);
    public static LoadingOverlayPage ShowLoadingWithTips() => Show(All);

    /// <summary>Also adds or takes away a reason for which the interface takes no touches.</summary>
    public static void ShowWait(App.DISABLE_FACTOR flag, bool disable)
    {
        App.EnableUIEventSystem(flag, disable);
        ShowWait();
    }

    public static void Hide() => LoadingPage?.Manager.HidePage(LoadingPage);

    public static void Hide(App.DISABLE_FACTOR flag, bool disable)
    {
        App.EnableUIEventSystem(flag, disable);
        Hide();
    }

    public static void SetWidgets(Widgets widgets) => LoadingPage?.Set(widgets);

    /// <summary>Shows or hides the words that tell of a download.</summary>
    public static void SetDownloadText(bool shown) => LoadingPage?.ProgressBar?.SetDownloadText(shown);

    /// <param name="progress">From 0 to 1.</param>
    /// <param name="option">A second text; empty for none.</param>
    public static void SetProgress(float progress, string text, string option) =>
        LoadingPage?.ProgressBar?.SetProgress(progress, text, option);
}

namespace Vorsk.Client;

/// <summary>Shows a popup with all that it can have.</summary>
public sealed class PopupSample : Component
{
    protected override void Started() => PopupService.ShowBlockScreenMessagePopupWithTwoButtons(
        "Wooden crate", "It holds four heroes and a handful of shards.", new("Open it"), new("Later"), closed: static () => { });

    protected override void Removed() => CoreUI.Instance?.HideAllPages();
}

/// <summary>Shows a page that wants nothing from a server.</summary>
public sealed class PageSample : Component
{
    /// <summary>The key of the page.</summary>
    public string Page { get; set; } = "";

    /// <summary>A button that is pressed once it is there; empty for none.</summary>
    public string Press { get; set; } = "";

    protected override void Started()
    {
        // So that the list of bundles has something to tell.
        AssetBundleManager.Instance.SyncLoad<SpriteSheetData>("commonui");
        CoreUI.Instance!.ShowPage(Page, CoreUI.Layers.Menu);
        if (Press.Length > 0) this.After(0.1f, () => Scene.Find(Press)!.Get<Button>()!.Click());
    }

    protected override void Removed() => CoreUI.Instance?.HideAllPages();
}

/// <summary>Shows a download that is half over.</summary>
public sealed class DownloadSample : Component
{
    protected override void Started()
    {
        LoadingOverlay.ShowLoadingWithTips();
        LoadingOverlay.SetProgress(0.41f, "34.44 MB / 84.00 MB", "24 / 62");
    }

    protected override void Removed() => LoadingOverlay.Hide();
}

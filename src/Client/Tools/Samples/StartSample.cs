namespace Vorsk.Client;

/// <summary>Shows one of the pages that stand before home, as a new player sees it.</summary>
public sealed class StartSample : Component
{
    /// <summary>The key of the page.</summary>
    public string Page { get; set; } = "";

    protected override void Started()
    {
        SingleInstances.Set(new AppConfig { UrlTermsOfUse = "terms" });
        var page = CoreUI.Instance!.ShowPage(Page, CoreUI.Layers.Menu);
        if (page is not TitleMenuPage title) return;
        title.SetVersionText("1.0.0");
        title.EnableLoginSet(true);
    }

    protected override void Removed()
    {
        SingleInstances.Remove<AppConfig>();
        CoreUI.Instance?.HideAllPages();
    }
}

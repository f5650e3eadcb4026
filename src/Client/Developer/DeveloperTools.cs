namespace Vorsk.Client;

/// <summary>
/// The tools of the developers' menu: what it calls them, and the page that it opens. Another tool is another line.
/// </summary>
public static class DeveloperTools
{
    public static IReadOnlyList<DeveloperTool> All { get; } =
    [
        new("Log", nameof(DebugLogConsoleHandler)),
        new("Length of frames", "FrameLengthPage"),
        new("Diagnostic scenes", nameof(DiagnosticScenesPage)),
        new("Bundles", nameof(AssetBundleDebugPopupHandler)),
        new("Dodging by a swipe", nameof(DodgeSwipeSetup)),
        new("Wrapper", nameof(tamrel.UlvaraDebugMenu)),
    ];
}

/// <param name="Page">Its key in the table of pages.</param>
public sealed record DeveloperTool(string Name, string Page)
{
    /// <summary>Chosen once more, it goes.</summary>
    public void Toggle()
    {
        var pages = CoreUI.Instance!;
        var layer = pages.FindEntry(Page).Layer;
        if (pages.ContainsPage(Page, layer)) pages.HidePage(Page, layer);
        else pages.ShowPage(Page, layer);
    }
}

namespace Core.UI;

/// <summary>Covers the screen while the game waits.</summary>
public static class LoadingOverlay
{
    public static void SetDownloadText(bool shown) { }

    public static void SetProgress(float progress, string text, string option) { }
}

namespace Vorsk.Client;

/// <summary>What a loading screen says about how far it is.</summary>
/// <param name="Progress">From 0 to 1.</param>
public readonly record struct ProgressInfo(float Progress, string InfoText);

/// <summary>A bar for loading and downloads. A design may lack any of the parts that are named here.</summary>
public sealed class ProgressBarUI : InterfaceComponent
{
    [Child("Fill", Optional = true)] readonly Image? fillImage = null;
    [Child(Optional = true)] readonly Label? progressText = null;
    [Child(Optional = true)] readonly Label? downloadText = null;
    [Child(Optional = true)] readonly Label? optionText = null;

    /// <param name="option">A second text; empty for none.</param>
    public void SetProgress(float progress, string text, string option)
    {
        SetProgress(new(progress, text));
        if (optionText is null) return;
        optionText.Object.ActiveSelf = option.Length > 0;
        optionText.Text = option;
    }

    public void SetProgress(ProgressInfo info)
    {
        if (fillImage is not null) fillImage.FillAmount = info.Progress;
        if (progressText is not null) progressText.Text = info.InfoText;
    }

    public void Reset() => SetProgress(0, "", "");

    public float GetProgress() => fillImage?.FillAmount ?? 0;

    /// <summary>Shows or hides the words that tell of a download.</summary>
    public void SetDownloadText(bool shown)
    {
        if (downloadText is not null) downloadText.Object.ActiveSelf = shown;
    }
}

using System.Globalization;

namespace Core;

/// <summary>Shows how many of several things are done, after a word for them.</summary>
public sealed class TutorialProgressBar : ProgressBarWithOverlayText
{
    string progressPreTextStr = "";

    public void SetProgressPreText(string text)
    {
        progressPreTextStr = text;
        UpdateText();
    }

    protected override void UpdateText() =>
        SetText(string.Create(CultureInfo.InvariantCulture, $"{progressPreTextStr} {Value} / {MaxValue}"));
}

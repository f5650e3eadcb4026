using System.Globalization;

namespace Vorsk.Client;

/// <summary>The bar of a loading screen. Its text tells percents.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class GameLoadingProgressBar : ProgressBarWithOverlayText
{
    /// <summary>How far the bar goes for each task.</summary>
    public int Step { get; set; } = 1;

    protected override void UpdateText() =>
        SetText(string.Create(CultureInfo.InvariantCulture, $" {Value * 100L / MaxValue} / 100"));
}

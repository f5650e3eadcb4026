using System.Globalization;

namespace Vorsk.Client;

/// <summary>
/// A bar that shows a whole number between two others. The text tells the number as it was set, the bar only what fits into it.
/// </summary>
public class ProgressBarWithOverlayText : InterfaceComponent
{
    int minValue, maxValue = 10, currentValue, textCurrentValue;

    public Label? OverlayText { get; set; }

    /// <summary>What the full bar covers.</summary>
    public RectTransform? FillArea { get; set; }

    /// <summary>Gets the width that the value asks for.</summary>
    public Image? Fill { get; set; }
    public Sprite? DefaultFill { get; set; }

    /// <summary>In place of the usual one on a full bar.</summary>
    public Sprite? MaxFill { get; set; }

    /// <summary>Must stay below <see cref="MaxValue"/>; other values change nothing.</summary>
    public int MinValue
    {
        get => minValue;
        set
        {
            if (value >= maxValue) return;
            minValue = value;
            if (currentValue < value) currentValue = textCurrentValue = value;
            OnValueChanged();
        }
    }

    /// <summary>Must stay above <see cref="MinValue"/>; other values change nothing.</summary>
    public int MaxValue
    {
        get => maxValue;
        set
        {
            if (value <= minValue) return;
            maxValue = value;
            if (currentValue > value) currentValue = textCurrentValue = value;
            OnValueChanged();
        }
    }

    public int Value
    {
        get => textCurrentValue;
        set
        {
            textCurrentValue = value;
            currentValue = Math.Clamp(value, minValue, maxValue);
            OnValueChanged();
        }
    }

    protected bool IsFull => currentValue == maxValue;

    public void SetText(string text)
    {
        if (OverlayText is not null) OverlayText.Text = text;
    }

    public void OnValueChanged()
    {
        UpdateText();
        UpdateVisual();
    }

    protected override void Created() => OnValueChanged();

    protected virtual void UpdateText() => SetText(string.Create(CultureInfo.InvariantCulture, $"{textCurrentValue}/{maxValue}"));

    protected virtual void UpdateVisual()
    {
        if (Fill is null || FillArea is null) return;
        Fill.Rect.SetSize(Axis.X, (float)currentValue / maxValue * FillArea.Width);
        Fill.Sprite = IsFull && MaxFill is not null ? MaxFill : DefaultFill ?? Fill.Sprite;
    }
}

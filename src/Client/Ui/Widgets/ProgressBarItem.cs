namespace Vorsk.Client;

/// <summary>A bar towards the next level, which shows when that is reached and when there is none.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ProgressBarItem : ProgressBarWithOverlayText
{
    public Sprite? BaseColor { get; set; }
    public Sprite? FullColor { get; set; }

    /// <summary>For the highest level of all.</summary>
    public Sprite? MaxColor { get; set; }
    public Image? LevelUpArrow { get; set; }

    /// <summary>Whether there is no higher level.</summary>
    public bool MaximumReached { get; set; }

    protected override void UpdateVisual()
    {
        base.UpdateVisual();
        if (Fill is not null) Fill.Sprite = MaximumReached ? MaxColor : IsFull ? FullColor : BaseColor;
        if (LevelUpArrow is not null) LevelUpArrow.Object.ActiveSelf = IsFull && !MaximumReached;
        if (MaximumReached) SetText("MAX");
    }
}

using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Keeps the rectangle's width at a multiple of its height.</summary>
public sealed class AspectFitter : InterfaceComponent
{
    public AspectMode Mode { get; set; }
    public float Ratio { get; set; } = 1;

    protected override void Activated() => Rect.Aspect = this;

    protected override void Deactivated()
    {
        if (Rect.Aspect == this) Rect.Aspect = null;
    }

    internal void Apply()
    {
        if (Ratio <= 0) return;
        switch (Mode)
        {
            case AspectMode.WidthControlsHeight:
                Rect.SetSize(Axis.Y, Rect.Width / Ratio);
                break;
            case AspectMode.HeightControlsWidth:
                Rect.SetSize(Axis.X, Rect.Height * Ratio);
                break;
            case AspectMode.FitInParent or AspectMode.EnvelopeParent when Rect.ParentRect is { } parent:
                bool byWidth = parent.Width / Math.Max(1e-3f, parent.Height) < Ratio == (Mode == AspectMode.FitInParent);
                (Rect.AnchorMin, Rect.AnchorMax) = (new(0.5f), new(0.5f));
                Rect.SizeDelta = byWidth ? new(parent.Width, parent.Width / Ratio) : new(parent.Height * Ratio, parent.Height);
                Rect.AnchoredPosition = (Rect.Pivot - new Vector2(0.5f)) * Rect.SizeDelta;
                break;
        }
    }
}

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent,

    /// <summary>Covers the parent and stands out on two sides.</summary>
    EnvelopeParent,
}

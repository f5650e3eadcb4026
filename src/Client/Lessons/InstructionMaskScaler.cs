using System.Numerics;

namespace Core;

/// <summary>
/// Keeps its rectangle over a larger area than that of its page, such as the whole screen, in every shape of the window.
/// </summary>
public sealed class InstructionMaskScaler : InterfaceComponent
{
    Vector2 screenSize;
    Behavior behaviorSet;

    public enum Behavior
    {
        StretchToOtherRect,
        StretchToScreen,
        StretchToCoreUICanvas,
        StretchToSafeArea,
    }

    public Behavior Target { get; set; } = Behavior.StretchToCoreUICanvas;

    /// <summary>The other rectangle.</summary>
    public RectTransform? CustomRect { get; set; }

    /// <summary>Half of the padding goes to each side.</summary>
    public bool ApplyPadding { get; set; }
    public Vector2 ExtraExternalPadding { get; set; } = new(500);

    protected override void LateUpdate()
    {
        if (screenSize == Interface.Screen && behaviorSet == Target) return;
        (screenSize, behaviorSet) = (Interface.Screen, Target);
        if (Rect.ParentRect is { } parent && FindTarget() is { } area) Cover(area, parent);
    }

    /// <summary>Where there are no pages, the screen is the outermost rectangle.</summary>
    RectTransform? FindTarget() => Target switch
    {
        Behavior.StretchToOtherRect => CustomRect,
        Behavior.StretchToSafeArea when CoreUI.Instance?.SafeArea is { } safe => safe,
        _ => CoreUI.Instance?.RootCanvas ?? Object.GetInParents<Canvas>()?.Root.Rect,
    };

    void Cover(RectTransform area, RectTransform parent)
    {
        Vector2 low = parent.FromScreen(area.ToScreen(area.Rect.Min)), high = parent.FromScreen(area.ToScreen(area.Rect.Max));
        Vector2 corner = parent.Rect.Min, size = parent.Size, more = ApplyPadding ? ExtraExternalPadding / 2 : default;
        Rect.OffsetMin = low - more - corner - size * Rect.AnchorMin;
        Rect.OffsetMax = high + more - corner - size * Rect.AnchorMax;
    }
}

namespace Vorsk.Client;

/// <summary>Keeps something of a page at a stand of the stage that it lies in, whatever the window's shape.</summary>
public sealed class HeroAnchor : InterfaceComponent
{
    HeroStage stage = null!;

    /// <summary>The left (0), middle (1) or right (2) stand.</summary>
    public int Slot { get; set; } = 1;

    /// <summary>How high over the stand's ground, in units of the figures.</summary>
    public float Height { get; set; }

    protected override void Created() => stage = GetInParents<HeroStage>()!;

    protected override void LateUpdate() => Rect.AnchorMin = Rect.AnchorMax = stage.PlaceOf(Slot, Height);
}

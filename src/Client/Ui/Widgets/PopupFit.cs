namespace Vorsk.Client;

/// <summary>
/// Fills what a popup has left for its contents, and makes the popup no higher than these need: a child with a height of its own.
/// </summary>
public sealed class PopupFit : InterfaceComponent
{
    /// <summary>How low and how high the popup may be.</summary>
    public float Least { get; set; }
    public float Most { get; set; }

    protected override void LateUpdate()
    {
        var popup = Rect.ParentRect!;
        while (popup.AnchorMin.Y != popup.AnchorMax.Y) popup = popup.ParentRect!;
        popup.SetSize(Axis.Y,
            Math.Clamp(popup.Height - Rect.Height + ((RectTransform)Object.Children[0].Transform).Height, Least, Most));
    }
}

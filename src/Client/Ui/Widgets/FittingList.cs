namespace Vorsk.Client;

/// <summary>Stands with the list of a popup, which then is no higher than the list needs.</summary>
public sealed class FittingList : InterfaceComponent
{
    /// <summary>How low and how high the popup may be.</summary>
    public float Least { get; set; }
    public float Most { get; set; }

    protected override void LateUpdate()
    {
        var popup = Rect.ParentRect!;
        popup.SetSize(Axis.Y, Math.Clamp(popup.Height - Rect.Height + Get<ScrollView>()!.Content!.Height, Least, Most));
    }
}

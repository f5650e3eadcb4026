namespace Vorsk.Client;

/// <summary>
/// Takes the colour out of a button that can't be used, unless that is over in a moment, as while heroes change.
/// </summary>
public sealed class OffLook : Component
{
    /// <summary>Steps. Blows that only interrupt hold for less.</summary>
    const uint Patience = 9;
    readonly List<Image> images = [];

    /// <summary>Since this step it was seen off.</summary>
    uint? offSince;

    public bool IsGrey { get; private set; }

    /// <summary>To be told while the battle runs.</summary>
    public void Show(bool off, uint step)
    {
        offSince = off ? offSince ?? step : null;
        if (IsGrey == step >= offSince + Patience) return;
        IsGrey = !IsGrey;
        images.Clear();
        Object.GetAll(images, inactive: true);
        foreach (var image in images) image.Grey = IsGrey;
    }
}

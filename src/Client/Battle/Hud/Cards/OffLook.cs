namespace Vorsk.Client;

/// <summary>
/// Takes the colour out of a button that can't be used, unless that is over in a moment, as while heroes change.
/// </summary>
public sealed class OffLook : Component
{
    const float Patience = 0.45f;
    readonly List<Image> images = [];
    float offFor;

    public bool IsGrey { get; private set; }

    /// <summary>To be told every frame.</summary>
    public void Show(bool off)
    {
        offFor = off ? offFor + Time.Delta : 0;
        if (IsGrey == offFor > Patience) return;
        IsGrey = !IsGrey;
        images.Clear();
        Object.GetAll(images, inactive: true);
        foreach (var image in images) image.Grey = IsGrey;
    }
}

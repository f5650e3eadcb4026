namespace Core.UI;

/// <summary>How the game shows that it is waiting.</summary>
[Authored]
public sealed class LoadingOverlayConfig
{
    public string LoadingOverlayPageKey { get; set; } = "";

    /// <summary>Seconds until another tip is shown.</summary>
    public float TipsDuration { get; set; } = 2;
    public List<TipContent> TipContents { get; set; } = [];
}

/// <summary>Something useful to read meanwhile.</summary>
[Authored]
public sealed class TipContent
{
    public Sprite? Sprite { get; set; }
    public string TextKey { get; set; } = "";
}

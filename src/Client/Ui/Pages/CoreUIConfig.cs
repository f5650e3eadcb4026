namespace Core.UI;

/// <summary>The pages of the game and how they behave.</summary>
public sealed class CoreUIConfig : Asset
{
    /// <summary>Whether the back key is offered to the topmost page.</summary>
    public bool EnableCancelShortcut { get; set; } = true;

    /// <summary>If a key is there twice, the first entry with a page holds.</summary>
    public List<PageTemplate> PageTemplatesToRegister { get; set; } = [];

    public MessageBoxConfig MessageBoxConfig { get; set; } = new();
    public LoadingOverlayConfig LoadingOverlayConfig { get; set; } = new();
}

[Authored]
public sealed class PageTemplate
{
    /// <summary>The name of the page's class, if it is shown by that.</summary>
    public string Key { get; set; } = "";
    public Template? Value { get; set; }

    /// <summary>Where a page shown by its class stands.</summary>
    public CoreUI.Layers Layer { get; set; } = CoreUI.Layers.Overlay;

    /// <summary>Of a screen of home: what stands beside the arrow that leads back; a key.</summary>
    public string Title { get; set; } = "";

    /// <summary>Of a screen of home: the tab that is lit meanwhile. Without one the bar of tabs hides.</summary>
    public BtmBarUI.BottomButtons? Tab { get; set; }

    /// <summary>Of a screen of home: the one before it waits for the player to come back.</summary>
    public bool LeadsBack { get; set; }
}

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
    public string Key { get; set; } = "";
    public Template? Value { get; set; }
}

namespace Vorsk.Client;

/// <summary>
/// An image that shows a sprite of a sheet. It follows when another one is named, and when the sheets have come anew.
/// </summary>
public sealed class SpriteSheetImage : Image
{
    const string CommonSheet = "commonui";
    SpriteSheetInfo applied = new("", "");

    public string? SpriteSheetName { get; set; }
    public string? SpriteName { get; set; }

    /// <summary>Shows another sprite from the next frame on.</summary>
    public void SetSprite(SpriteSheetInfo sprite) => (SpriteSheetName, SpriteName) = (sprite.SpriteSheetName, sprite.SpriteName);

    public bool IsSame(SpriteSheetInfo sprite) => SpriteSheetName == sprite.SpriteSheetName && SpriteName == sprite.SpriteName;

    /// <summary>Looks the sprite up now, even if its names are those it had.</summary>
    public void ForceUpdate() => Follow(force: true);

    /// <param name="heroClass">From 1 to 4; any other leaves the icon as it is.</param>
    public void SetClassIcon(int heroClass) => SetSprite(new(CommonSheet, heroClass switch
    {
        1 => "icon_class_strength01",
        2 => "icon_class_speed01",
        3 => "icon_class_intel01",
        4 => "icon_class_balance01",
        _ => SpriteName!,
    }));

    public void SetShopButton(int buttonType) => SetSprite(new(CommonSheet, buttonType switch
    {
        1 => "btn_02_green",
        2 => "btn_special",
        4 => "btn_02",
        _ => "btn_02_yellow",
    }));

    public void SetItemSprite(string itemId) => SetSprite(new("ItemSprite", itemId));

    protected override void Created()
    {
        base.Created();
        Follow(force: true);
        EventSystem.Instance?.Subscribe(ConstEvents.Core_NeedSpriteUpdate, NeedSpriteRefresh);
    }

    protected override void Removed()
    {
        base.Removed();
        EventSystem.Instance?.Unsubscribe(ConstEvents.Core_NeedSpriteUpdate, NeedSpriteRefresh);
    }

    protected override void Update() => Follow(force: false);

    void NeedSpriteRefresh(string eventName, object? caller, IReadOnlyList<object?> param) => ForceUpdate();

    void Follow(bool force)
    {
        if (SpriteSheetName is null || SpriteName is null) return;
        var wanted = new SpriteSheetInfo(SpriteSheetName, SpriteName);
        if (!force && wanted == applied) return;
        applied = wanted;
        Sprite = UITextureManager.Instance.GetSprite(wanted.SpriteSheetName, wanted.SpriteName);
    }
}

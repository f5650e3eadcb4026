using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A button that says what something costs.</summary>
public sealed class PurchaseButton : InterfaceComponent
{
    [Child] readonly Image currency = null!;
    [Child] readonly Label price = null!;

    /// <summary>Says what the button does, beside what that costs.</summary>
    [Child("Text", Optional = true)] readonly SceneObject? deed = null;

    /// <summary>Of the text on a bright button, and on one for the device's store.</summary>
    public Color DarkText { get; set; }
    public Color LightText { get; set; }

    /// <summary>The key of what says both if it costs nothing.</summary>
    public string? FreeText { get; set; }

    public void Show(ShopItemT item)
    {
        var button = ShopButton.Of(item, ShopPrice.InStore(item));
        Show(button);
        bool saysBoth = FreeText is not null && button.Kind == ShopButtonKind.Free;
        deed?.ActiveSelf = !saysBoth;
        price.Text = saysBoth ? LocalizationManager.Text(FreeText) : ShopPrice.OnButton(item);
        // The product's row has the button's colour.
        if (App.Tables.GetShopMaster(item.ShopId)?.ButtonType is { } look) Get<SpriteSheetImage>()?.SetShopButton(look);
    }

    void Show(ShopButton button)
    {
        Get<Button>()!.Interactable = button.IsOn;
        price.Color = button.Kind == ShopButtonKind.Store ? LightText : DarkText;
        string? icon = button.Kind switch
        {
            ShopButtonKind.Diamonds => "diamond",
            ShopButtonKind.Gold => "gold",
            ShopButtonKind.SocialPoints => "social",
            _ => null,
        };
        currency.Object.ActiveSelf = icon is not null;
        if (icon is not null) currency.Sprite = Interface.Sprites.Find(icon);
    }
}

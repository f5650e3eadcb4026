using System.Globalization;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A button that says what something costs.</summary>
public sealed class PurchaseButton : InterfaceComponent
{
    [Child] readonly Image currency = null!;
    [Child] readonly Label price = null!;

    /// <summary>Of the text on a bright button, and on one for the device's store.</summary>
    public Color DarkText { get; set; }
    public Color LightText { get; set; }

    public void Show(ShopItemT item)
    {
        var inStore = IAPManager.Instance.Products.GetValueOrDefault(item.ProductId ?? "");
        Show(ShopButton.Of(item, inStore), item.CostAmount, inStore);
        // The product's row has the button's colour.
        if (App.Tables.GetShopMaster(item.ShopId)?.ButtonType is { } look) Get<SpriteSheetImage>()?.SetShopButton(look);
    }

    void Show(ShopButton button, int amount, StoreProduct? inStore)
    {
        Get<Button>()!.Interactable = button.IsOn;
        price.Color = button.Kind == ShopButtonKind.Store ? LightText : DarkText;
        price.Text = button.Kind switch
        {
            ShopButtonKind.Free => Text("#SHOP_FREE"),
            ShopButtonKind.Store => inStore is null
                ? "" : string.Create(CultureInfo.InvariantCulture, $"{inStore.PriceValue} {inStore.CurrencyCode}"),
            _ => Common.ToCommaString(amount),
        };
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

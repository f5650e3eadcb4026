using System.Globalization;
using Tamrel.Store;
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

    /// <param name="look">The button's colour, as the product's row has it.</param>
    public void Show(ShopButton button, int amount, StoreProduct? inStore, int? look)
    {
        Get<Button>()!.Interactable = button.IsOn;
        if (look is { } number) Get<SpriteSheetImage>()!.SetShopButton(number);
        price.Color = button.Kind == ShopButtonKind.Store ? LightText : DarkText;
        price.Text = button.Kind switch
        {
            ShopButtonKind.Free => Text("#SHOP_FREE"),
            ShopButtonKind.Store => inStore is null ? "" : string.Create(CultureInfo.InvariantCulture, $"{inStore.PriceValue} {inStore.CurrencyCode}"),
            _ => Common.ToCommaString(amount),
        };
        string? icon = button.Kind switch { ShopButtonKind.Diamonds => "diamond", ShopButtonKind.Gold => "gold", ShopButtonKind.SocialPoints => "social", _ => null };
        currency.Object.ActiveSelf = icon is not null;
        if (icon is not null) currency.Sprite = Interface.Sprites.Find(icon);
    }
}

using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What a product costs, as its button and the question before a purchase say it.</summary>
static class ShopPrice
{
    /// <summary>As the device's store sells it; null until that has told, and for what the game sells itself.</summary>
    public static StoreProduct? InStore(ShopItemT item) => IAPManager.Instance.Products.GetValueOrDefault(item.ProductId ?? "");

    /// <summary>A picture of the currency stands beside it.</summary>
    public static string OnButton(ShopItemT item) => ShopButton.Of(item, InStore(item)).Kind switch
    {
        ShopButtonKind.Free => Text("#SHOP_FREE"),
        ShopButtonKind.Store when InStore(item) is { PriceValue: 0 } => Text("#SHOP_FREE"),
        ShopButtonKind.Store => InStore(item) is { } product
            ? string.Create(NumberForm, $"{product.PriceValue} {product.CurrencyCode}") : "",
        _ => Common.ToCommaString(item.CostAmount),
    };

    public static string Question(ShopItemT item) => Text("#MBOX_MSG_PURCHASECONFIRM", Text(item.Name), InWords(item));

    static string InWords(ShopItemT item) => ShopButton.Of(item, InStore(item)).Kind switch
    {
        ShopButtonKind.Diamonds => Text("#PRICE_DIAMONDS", OnButton(item)),
        ShopButtonKind.Gold => Text("#PRICE_GOLD", OnButton(item)),
        ShopButtonKind.SocialPoints => Text("#PRICE_FRIEND_POINTS", OnButton(item)),
        _ => OnButton(item),
    };
}

using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What stands where a product is bought.</summary>
public enum ShopButtonKind
{
    /// <summary>It is free again later: a countdown in place of the button.</summary>
    Waits,
    Free,
    Diamonds,
    Gold,
    SocialPoints,

    /// <summary>The price of the device's store.</summary>
    Store,
}

/// <param name="IsOn">Off if its limit is used up, or while the store's price hasn't come.</param>
public readonly record struct ShopButton(ShopButtonKind Kind, bool IsOn)
{
    /// <param name="inStore">The product as the device's store sells it, as soon as that has told.</param>
    public static ShopButton Of(ShopItemT item, StoreProduct? inStore) =>
        Payment.IsSoldInStore(item.ProductId) ? new(ShopButtonKind.Store, item.IsBuy && inStore is not null)
        : item.CostAmount == 0 ? new(item.IsBuy ? ShopButtonKind.Free : ShopButtonKind.Waits, item.IsBuy)
        : new(item.CostType switch
        {
            ShopCosts.Gold => ShopButtonKind.Gold,
            ShopCosts.FriendPoints => ShopButtonKind.SocialPoints,
            _ => ShopButtonKind.Diamonds,
        }, item.IsBuy);
}

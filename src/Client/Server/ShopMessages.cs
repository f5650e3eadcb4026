using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace endpoint;

public sealed class GetInventory() : Message<RequestGetInventoryT, ResponseGetInventoryT>("get-inventory", new());

public sealed class ExpandInventory() : Message<RequestExpandInventoryT, ResponseExpandInventoryT>("expand-inventory", new());

public sealed class SellItem(int itemId, int num)
    : Message<RequestSellItemT, ResponseSellItemT>("sell-item", new() { ItemId = itemId, Num = num });

public sealed class ShopList(IEnumerable<long> headerIds)
    : Message<RequestShopListT, ResponseShopListT>("shop-list", new() { HeaderIdList = [.. headerIds] })
{
    /// <summary>Asks for all that is on sale.</summary>
    public ShopList() : this([ShopParts.Resources, ShopParts.Supplies, ShopParts.Featured]) { }
}

public sealed class ShopBuy(long shopId) : Message<RequestShopBuyT, ResponseShopBuyT>("shop-buy", new() { ShopId = shopId });

public sealed class ShopReview(long shopId)
    : Message<RequestShopReviewT, ResponseShopReviewT>("shop-review", new() { ShopId = shopId });

/// <remarks>Spare: for code.</remarks>
public sealed class ApplePayment(string receiptData, string currencyCode, string price, string localPrice)
    : Message<RequestApplePaymentT, ResponseShopBuyT>("apple-payment", new()
    {
        ReceiptData = receiptData,
        CurrencyCode = currencyCode,
        Price = price,
        LocalPrice = localPrice,
    });

public sealed class GooglePayment(string receiptData, string currencyCode, string price, string localPrice)
    : Message<RequestGooglePaymentT, ResponseShopBuyT>("google-payment", new()
    {
        ReceiptData = receiptData,
        CurrencyCode = currencyCode,
        Price = price,
        LocalPrice = localPrice,
    });

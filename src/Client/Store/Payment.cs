using System.Collections;
using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Pays for one product once, in the device's store or with what the player owns: a step for routines, which then look at how it
/// ended.
/// </summary>
public sealed class Payment(long shopId, string name, string? productId)
{
    readonly Questions questions = new();

    /// <summary>What the store has sold. An older order for the same product may be confirmed meanwhile.</summary>
    StoreProduct? bought;

    public Payment(ShopItemT item) : this(item.ShopId, item.Name, item.ProductId) { }

    public Payment(ShopMaster row) : this(row.Id, row.Name, row.GoogleProductId) { }

    public enum Ends
    {
        None,
        Paid,
        Refused,

        /// <summary>The store could not sell it.</summary>
        Failed,

        /// <summary>The player has thought better of it.</summary>
        Cancelled,
    }

    public Ends End { get; private set; }

    /// <summary>What the purchase brought.</summary>
    public IReadOnlyList<FbsRewardT> Rewards { get; private set; } = [];

    public static bool IsSoldInStore(string? productId) => productId is not (null or "" or "none");

    public IEnumerator Main()
    {
        if (IsSoldInStore(productId)) yield return BuyInStore(IAPManager.Instance, productId!);
        else yield return BuyWithOwnMeans();
    }

    IEnumerator BuyWithOwnMeans()
    {
        try
        {
            questions.Ask(new ShopBuy(shopId), answer =>
            {
                App.Analytics.TrackEvent("item_purchased", "Shop",
                    new Dictionary<string, object?> { ["id"] = shopId, ["num"] = 1, ["name"] = name });
                Finish(Ends.Paid, answer);
            }, _ =>
            {
                Finish(Ends.Refused);
                return false;
            });
            while (End == Ends.None) yield return null;
        }
        finally { questions.Close(); }
    }

    IEnumerator BuyInStore(IAPManager store, string product)
    {
        store.OnPurchaseSuccess += Take;
        store.OnPurchaseRestored += Take;
        store.OnVerifyPaymentSuccess += Confirmed;
        store.OnVerifyPaymentFailure += Refused;
        store.OnPurchaseFail += Failed;
        try
        {
            if (store.HasStore) store.Purchase(product);
            else Finish(Ends.Refused);
            while (End == Ends.None) yield return null;
        }
        finally
        {
            store.OnPurchaseSuccess -= Take;
            store.OnPurchaseRestored -= Take;
            store.OnVerifyPaymentSuccess -= Confirmed;
            store.OnVerifyPaymentFailure -= Refused;
            store.OnPurchaseFail -= Failed;
        }
    }

    void Take(StoreProduct product)
    {
        if (product.Id == productId) bought ??= product;
    }

    void Confirmed(StoreProduct product, ResponseShopBuyT answer)
    {
        if (product != bought) return;
        App.Analytics.TrackPurchase(product.Id, product.CurrencyCode, product.PriceValue, product.Receipt,
            product.ReceiptCipheredPayload);
        Finish(Ends.Paid, answer);
    }

    void Refused(StoreProduct product, NETWORKCONSTANTS code)
    {
        if (product == bought) Finish(Ends.Refused);
    }

    void Failed(StoreProduct product, IAPError error, string message)
    {
        if (product.Id == productId) Finish(error == IAPError.Cancelled ? Ends.Cancelled : Ends.Failed);
    }

    void Finish(Ends end, ResponseShopBuyT? answer = null)
    {
        if (End != Ends.None) return;
        (End, Rewards) = (end, answer?.RewardList ?? []);
    }
}

/*
 * Lets a tester ask the device's store for its products, buy, restore, or replace its product list
 * with the shop table's ids that Payment counts as sold in the store. Each action goes through Do,
 * and the store's replies come back separately through StorePanel to Tell, which shortens them to
 * a line each.
 */
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.StoreNewsKind;

namespace Vorsk.Client;

/// <summary>Tries the device's store with what the game sells.</summary>
public sealed class PurchaseHandler : StorePanel
{
    public void GetProducts() =>
        Do("getProducts, will trigger onProductRequestSuccess event", static store => store.RequestProducts());

    public void Purchase() => Do($"purchase {Product}", store => store.Purchase(Product));

    /// <summary>Tells the store anew what there is to sell.</summary>
    public void Refresh() => Do("refresh", static store =>
        store.SetProducts([.. App.Tables.Of<ShopMaster>().Select(static row => row.GoogleProductId)
            .Where(Payment.IsSoldInStore)]));

    public void Restore() => Do("restore", static store => store.Restore());

    protected override void Begin()
    {
        // A missing store is reported only here; Do then returns without a word.
        if (Store is null) Write("Failed to find IAP instance");
    }

    protected override IEnumerable<string> Tell(StoreNews news) => news.Kind switch
    {
        Initialized => [$"Init {news.Message}"],
        Products => news.Products.Select(static product => $"Product: {product.Name} price: {product.Price}"),
        NoProducts => [$"onProductRequestFailure: {news.Message}"],
        Purchased => [$"onSuccess: {news.Product.Name}"],
        Failed => [$"onFailure {news.Message}"],
        Cancelled => [$"onCanceled product: {news.Product.Name}"],
        Restored => [$"onRestored: {news.Product.Name}"],
        _ => [$"onRestoreComplete: {news.Message}"],
    };

    void Do(string what, Action<IStore> step)
    {
        if (Store is null) return;
        // Written before the step, so that the line stands ahead of any news the step brings, and
        // remains if the step throws.
        Write($"About to {what}");
        step(Store);
    }
}

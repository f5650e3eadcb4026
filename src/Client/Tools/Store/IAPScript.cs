/*
 * Drives the device's store with a fixed list of test products and writes each piece of its news
 * in full detail. StorePanel finds the store, subscribes to its news and then calls Begin; later
 * news passes through Tell, and each line returned is logged and shown. UpdateProducts and
 * Purchase do nothing where there is no store.
 */
using System.Globalization;
using Tamrel.Store;
using static Vorsk.Client.StoreNewsKind;

namespace Vorsk.Client;

/// <summary>Tries the device's store with products for tests, and writes down all that it tells of them.</summary>
public sealed class IAPScript : StorePanel
{
    static readonly string[] TestProducts =
        ["net.tamrel.vrsk.test.product0001", "net.tamrel.vrsk.test.product0002", "net.tamrel.vrsk.test.product0003"];

    public void UpdateProducts() => Store?.SetProducts(TestProducts);

    public void Purchase() => Store?.Purchase(Product);

    protected override void Begin() =>
        Write($"IAPScript.Start: {(Store is null ? "Failed to find IAP instance" : "IAP instance found")}");

    /// <summary>
    /// An empty product list writes nothing, and a long one pushes older lines off the panel, which
    /// keeps the last four. Kinds not named here fall to the last arm.
    /// </summary>
    protected override IEnumerable<string> Tell(StoreNews news) => news.Kind switch
    {
        Initialized => [$"IAPScript.initialized: {news.Message}"],
        Products => news.Products.Select(static product => $"IAPScript.onProductRequestSuccess: {Describe(product)}"),
        NoProducts => [$"IAPScript.onProductRequestFailure: {news.Message}"],
        Purchased => [$"IAPScript.onSuccess: {Describe(news.Product)}"],
        Failed => [$"IAPScript.onFailure: {news.Message} / {Describe(news.Product)}"],
        Cancelled => [$"IAPScript.onCanceled product: {Describe(news.Product)}"],
        Restored => [$"IAPScript.onRestored: {Describe(news.Product)}"],
        _ => [$"IAPScript.onRestoreComplete: {news.Message}"],
    };

    /// <summary>
    /// The invariant culture keeps numbers written the same way on every device.
    /// </summary>
    static string Describe(StoreProduct product) => string.Create(CultureInfo.InvariantCulture,
        $"{product.Id} [type={product.Type}, name={product.Name}, title={product.Title}, description={product.Description}, "
        + $"currencyCode={product.CurrencyCode}, price={product.Price}, priceValue={product.PriceValue}, "
        + $"receipt={product.Receipt}, receiptCipheredPayload={product.ReceiptCipheredPayload}]");
}

using System.Globalization;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using static Vorsk.Client.StoreNewsKind;

namespace Vorsk.Client;

public enum IAPError { Cancelled, Failed }

/// <summary>
/// Buys in the device's store and has the server confirm each purchase, which is what gives the goods. Whoever listens looks at
/// the product, since others buy too.
/// </summary>
public sealed class IAPManager : MonoSingletonLazy<IAPManager>
{
    readonly Queue<StoreProduct> unconfirmed = new();
    readonly List<GooglePayment> asked = [];
    readonly Questions questions = new();
    IStore? store;

    public event Action<IReadOnlyList<StoreProduct>>? OnRequestProductSuccess;
    public event Action<string>? OnRequestProductFailure;
    public event Action<StoreProduct>? OnPurchaseSuccess;
    public event Action<StoreProduct, IAPError, string>? OnPurchaseFail;
    public event Action<StoreProduct>? OnPurchaseRestored;
    public event Action<StoreProduct, ResponseShopBuyT>? OnVerifyPaymentSuccess;
    public event Action<StoreProduct, NETWORKCONSTANTS>? OnVerifyPaymentFailure;

    /// <summary>The products of the last answer, by their ids.</summary>
    public IReadOnlyDictionary<string, StoreProduct> Products { get; private set; } = new Dictionary<string, StoreProduct>();

    public bool HasStore => store is not null;

    /// <summary>Tells the store what the game sells, and asks for names and prices.</summary>
    public void SetProducts(IReadOnlyList<string> productIds)
    {
        if (FindStore() is not { } known) return;
        known.SetProducts(productIds);
        known.RequestProducts();
    }

    public void Purchase(string productName) => FindStore()?.Purchase(productName);

    /// <summary>Has the server confirm what was bought before and never finished, as when the program ended in between.</summary>
    public void Restore() => FindStore()?.Restore();

    protected override void Init()
    {
        store = SingleInstances.Find<IStore>();
        if (store is not null) store.Told += Hear;
    }

    protected override void Removed()
    {
        questions.Close();
        if (store is not null) store.Told -= Hear;
    }

    protected override void Update()
    {
        while (unconfirmed.TryDequeue(out var product)) Confirm(product);
    }

    IStore? FindStore()
    {
        if (store is null) Log.Warning("Cannot find IAP instance.");
        return store;
    }

    void Hear(StoreNews news)
    {
        Log.Info($"Store: {news.Kind} {string.Join(", ", news.Products.Select(product => product.Id))} {news.Message}");
        switch (news.Kind)
        {
            case StoreNewsKind.Products:
                Products = news.Products.ToDictionary(product => product.Id);
                OnRequestProductSuccess?.Invoke(news.Products);
                break;
            case NoProducts:
                OnRequestProductFailure?.Invoke(news.Message);
                break;
            case Purchased:
                unconfirmed.Enqueue(news.Product);
                OnPurchaseSuccess?.Invoke(news.Product);
                break;
            case Restored:
                unconfirmed.Enqueue(news.Product);
                OnPurchaseRestored?.Invoke(news.Product);
                break;
            case Failed:
                OnPurchaseFail?.Invoke(news.Product, IAPError.Failed, news.Message);
                break;
            case Cancelled:
                OnPurchaseFail?.Invoke(news.Product, IAPError.Cancelled, "");
                break;
        }
    }

    /// <summary>Stores may tell of a purchase again while the server is asked about it.</summary>
    void Confirm(StoreProduct product)
    {
        string receipt = product.Write(), price = product.PriceValue.ToString(CultureInfo.InvariantCulture);
        asked.RemoveAll(static question => !question.IsUnderWay);
        if (asked.Exists(question => question.Request.ReceiptData == receipt)) return;
        var question = new GooglePayment(receipt, product.CurrencyCode, price, product.Price);
        asked.Add(question);
        questions.Ask(question, answer => Confirmed(product, answer), code =>
        {
            // An order that has arrived before was lost on the way back only.
            bool isKnown = code == NETWORKCONSTANTS.PAYMENT_EXISTS;
            if (isKnown) Confirmed(product, new() { RewardList = [] });
            else Refused(product, code);
            return isKnown;
        });
    }

    void Confirmed(StoreProduct product, ResponseShopBuyT answer)
    {
        store!.Finish(product);
        OnVerifyPaymentSuccess?.Invoke(product, answer);
    }

    void Refused(StoreProduct product, NETWORKCONSTANTS code)
    {
        if (IsFinal(code)) store!.Finish(product);
        OnVerifyPaymentFailure?.Invoke(product, code);
    }

    /// <summary>The order itself was refused; for any other reason it may be confirmed later.</summary>
    static bool IsFinal(NETWORKCONSTANTS code) =>
        code is NETWORKCONSTANTS.UNKNOWN_PRODUCT_PURCHASE or NETWORKCONSTANTS.UNKNOWN_PURCHASE_STATE;
}

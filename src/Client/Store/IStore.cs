using Tamrel.Store;

namespace Vorsk.Client;

/// <summary>A shop of the device, which takes the money. It answers by telling its news, at once or later.</summary>
public interface IStore
{
    event Action<StoreNews>? Told;

    /// <summary>Forgets the products that it knew, and sells these.</summary>
    void SetProducts(IReadOnlyList<string> productIds);

    /// <summary>Asks for names and prices.</summary>
    void RequestProducts();

    void Purchase(string productId);

    /// <summary>Tells again of what was bought and never finished.</summary>
    void Restore();

    /// <summary>The server has given what belongs to a purchase, or refused it for good.</summary>
    void Finish(StoreProduct product);
}

public enum StoreNewsKind { Initialized, Products, NoProducts, Purchased, Failed, Cancelled, Restored, RestoreEnded }

/// <param name="Products">Those that it is about.</param>
/// <param name="Message">The store's own words, if it has any.</param>
public sealed record StoreNews(StoreNewsKind Kind, IReadOnlyList<StoreProduct> Products, string Message = "")
{
    public StoreNews(StoreNewsKind kind, StoreProduct product, string message = "") : this(kind, [product], message) { }

    public StoreProduct Product => Products[0];
}

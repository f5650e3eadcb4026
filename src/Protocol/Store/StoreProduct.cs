using System.Text.Json;

namespace Tamrel.Store;

public enum StoreProductType { CONSUMABLE, NON_CONSUMABLE }

/// <summary>
/// A product as the store sells it; once it is bought, with the receipt. The server gets it as it is written here.
/// </summary>
public sealed record StoreProduct
{
    public string Name { get; init; } = "";
    public string Id { get; init; } = "";
    public StoreProductType Type { get; init; }
    public string Title { get; init; } = "";
    public string Description { get; init; } = "";
    public float PriceValue { get; init; }

    /// <summary>As the store writes it, with its currency.</summary>
    public string Price { get; init; } = "";

    public string CurrencyCode { get; init; } = "";
    public string ReceiptCipheredPayload { get; init; } = "";
    public string Receipt { get; init; } = "";

    public string Write() => JsonSerializer.Serialize(this, StoreJson.Default.StoreProduct);

    /// <returns>Null for a text that is no product.</returns>
    public static StoreProduct? Read(string text) => StoreJson.Read(text, StoreJson.Default.StoreProduct);
}

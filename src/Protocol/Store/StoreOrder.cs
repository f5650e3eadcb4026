using System.Text.Json;

namespace Tamrel.Store;

/// <summary>What a receipt of the test store says.</summary>
public sealed record StoreOrder(string OrderId, string ProductId)
{
    public string Write() => JsonSerializer.Serialize(this, StoreJson.Default.StoreOrder);

    /// <summary>The order in the receipt of a product that was paid for.</summary>
    /// <returns>Null if there is none that can be read, or one for another product.</returns>
    public static StoreOrder? Of(StoreProduct product) =>
        StoreJson.Read(product.Receipt, StoreJson.Default.StoreOrder) is { OrderId.Length: > 0 } order
            && order.ProductId == product.Id ? order : null;
}

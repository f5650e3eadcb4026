using System.Text.Json;
using Tamrel.Store;

namespace Vorsk.Client;

/// <summary>What was bought and the server hasn't answered yet. Other runs of the game may have more.</summary>
sealed class OpenOrders
{
    static string Place => DataFolder.Get("orders.json");

    public IReadOnlyList<StoreOrder> All => Read();

    public void Add(StoreOrder order) => Write([.. Read(), order]);

    public void Remove(StoreOrder order) => Write([.. Read().Where(other => other != order)]);

    static List<StoreOrder> Read() =>
        SafeFile.TryRead(Place, bytes => JsonSerializer.Deserialize(bytes, StoreJson.Default.ListStoreOrder), out var orders)
            ? orders ?? []
            : [];

    static void Write(List<StoreOrder> orders) =>
        SafeFile.Write(Place, JsonSerializer.SerializeToUtf8Bytes(orders, StoreJson.Default.ListStoreOrder));
}

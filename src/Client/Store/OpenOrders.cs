using System.Text.Json;
using Tamrel.Store;

namespace Vorsk.Client;

/// <summary>What was bought and the server hasn't answered yet. Other runs of the game may have more.</summary>
sealed class OpenOrders
{
    static string Place => DataFolder.Get("orders.json");

    public IReadOnlyList<StoreOrder> All => Read();

    /// <returns>False if it can't be kept, and so must not be paid.</returns>
    public bool Add(StoreOrder order) => Write([.. Read(), order]);

    /// <summary>One that stays, since the disk is full, is confirmed again at the next start. The server knows it then.</summary>
    public void Remove(StoreOrder order) => Write([.. Read().Where(other => other != order)]);

    static List<StoreOrder> Read() =>
        SafeFile.TryRead(Place, bytes => JsonSerializer.Deserialize(bytes, StoreJson.Default.ListStoreOrder), out var orders)
            ? orders ?? []
            : [];

    static bool Write(List<StoreOrder> orders)
    {
        try
        {
            SafeFile.Write(Place, JsonSerializer.SerializeToUtf8Bytes(orders, StoreJson.Default.ListStoreOrder));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The open orders can't be kept: {e.Message}");
            return false;
        }
    }
}

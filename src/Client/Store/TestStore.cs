using System.Globalization;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Stands where a device has its store: it sells all that has a product id, asks as stores do, and takes no money. An order stays
/// open in the game's data until the server has answered, so nothing is lost when the program ends in between.
/// </summary>
public sealed class TestStore : IStore
{
    readonly OpenOrders open = new();
    IReadOnlyList<string> sold = [];

    public event Action<StoreNews>? Told;

    /// <summary>What it answers to purchases without asking the player; null to ask.</summary>
    public StoreNewsKind? Answer { get; set; }

    public void SetProducts(IReadOnlyList<string> productIds)
    {
        sold = productIds;
        Tell(new(StoreNewsKind.Initialized, [], $"{sold.Count} products"));
    }

    public void RequestProducts() => Tell(new(StoreNewsKind.Products, [.. sold.Select(Find).OfType<StoreProduct>()]));

    public void Purchase(string productId)
    {
        if (Find(productId) is not { } product)
            Tell(new(StoreNewsKind.Failed, new StoreProduct { Name = productId, Id = productId }, "unknown product"));
        else if (Answer is { } answer) Give(product, answer);
        else
            MessageBox.ShowOkCancel(Text("#STORE_TEST"), $"{product.Title}\n{product.Description}",
                pressed => Give(product, pressed == MessageBox.Buttons.Ok ? StoreNewsKind.Purchased : StoreNewsKind.Cancelled));
    }

    public void Restore()
    {
        foreach (var order in open.All)
            if (Find(order.ProductId) is { } product) Tell(new(StoreNewsKind.Restored, product with { Receipt = order.Write() }));
        Tell(new(StoreNewsKind.RestoreEnded, []));
    }

    public void Finish(StoreProduct product)
    {
        if (StoreOrder.Of(product) is { } order) open.Remove(order);
    }

    void Give(StoreProduct product, StoreNewsKind answer)
    {
        string trouble = answer == StoreNewsKind.Failed ? "The test store was told to fail." : "";
        if (answer is StoreNewsKind.Purchased or StoreNewsKind.Restored)
        {
            var order = new StoreOrder($"{Guid.NewGuid():N}", product.Id);
            product = product with { Receipt = order.Write() };
            if (!open.Add(order)) (answer, trouble) = (StoreNewsKind.Failed, "The order can't be kept.");
        }
        Tell(new(answer, product, trouble));
    }

    void Tell(StoreNews news) => Told?.Invoke(news);

    StoreProduct? Find(string productId)
    {
        var row = App.Tables.Of<ShopMaster>().FirstOrDefault(row => row.GoogleProductId == productId && productId.Length > 0);
        if (row is null) return null;
        float price = (row.CostAmount ?? 0) / 100f;
        return new()
        {
            Name = productId,
            Id = productId,
            Title = Text(row.Name),
            Description = Text(row.Description),
            PriceValue = price,
            Price = string.Create(CultureInfo.InvariantCulture, $"{price:0.00} TEST"),
            CurrencyCode = "TEST",
        };
    }
}

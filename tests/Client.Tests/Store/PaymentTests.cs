using System.Globalization;
using AppStates;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class PaymentTests : IDisposable
{
    const string Pouch = "vorsk.diamonds.pouch", Jar = "vorsk.diamonds.jar";
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();
    readonly List<string> confirmed = [];
    TestStore store;

    public PaymentTests()
    {
        App.Tables.Set<ShopMaster>([
            new() { Id = 101002, Name = "Pouch", GoogleProductId = Pouch, CostAmount = 99 },
            new() { Id = 101003, Name = "Jar", GoogleProductId = Jar, CostAmount = 299 }]);
        game.Scene.Templates.Create("CoreUI");
        DefaultCallback.Install();
        server.On<GooglePayment>(message => Answer(message.Request.ReceiptData));
        SingleInstances.Set<IStore>(store = new());
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void APaymentHearsOnlyOfItsOwnProduct()
    {
        store.Answer = StoreNewsKind.Purchased;
        Payment pouch = Pay(Pouch), jar = Pay(Jar);
        game.Frames(2);
        Assert.Equal((Payment.Ends.Paid, Payment.Ends.Paid), (pouch.End, jar.End));
        Assert.Equal((101002, 101003), (pouch.Rewards[0].ItemId, jar.Rewards[0].ItemId));
        Assert.Equal([Pouch, Jar], confirmed);
    }

    [Fact]
    public void ThePlayerMayStillSayNoToTheStore()
    {
        var payment = Pay(Pouch);
        game.Frame();
        Press(1);
        Assert.Equal((Payment.Ends.Cancelled, 0), (payment.End, server.Asked.Count));
        payment = Pay(Pouch);
        game.Frame();
        Press(0);
        Assert.Equal(Payment.Ends.Paid, payment.End);
    }

    /// <summary>
    /// The program ends after the purchase, and once more after the server has given the goods but before it could say so.
    /// </summary>
    [Fact]
    public void WhatWasBoughtIsGivenOnceThoughTheProgramEndsInBetween()
    {
        store.Answer = StoreNewsKind.Purchased;
        server.Holds = true;
        Pay(Pouch);
        game.Frames(2);
        Restart();
        game.Frames(2);
        server.Holds = false;
        server.LetGo();
        Assert.Equal([Pouch], confirmed);

        server.Asked.Clear();
        Restart();
        game.Frames(2);
        Assert.Empty(server.Asked);
    }

    [Fact]
    public void AnOlderOrderDoesNotPayForTheNextOne()
    {
        store.Answer = StoreNewsKind.Purchased;
        server.Holds = true;
        Pay(Pouch);
        game.Frames(2);
        store.Answer = null;
        var next = Pay(Pouch);
        server.LetGo();
        game.Frames(2);
        Assert.Equal((Payment.Ends.None, 1), (next.End, confirmed.Count));
        Press(1);
        Assert.Equal(Payment.Ends.Cancelled, next.End);
    }

    [Fact]
    public void AStoreThatTellsOfAPurchaseTwiceHasItConfirmedOnce()
    {
        store.Answer = StoreNewsKind.Purchased;
        server.Holds = true;
        var payment = Pay(Pouch);
        game.Frames(2);
        store.Restore();
        game.Frames(2);
        Assert.Single(server.Asked);
        server.LetGo(newestFirst: true);
        Assert.Equal(101002, payment.Rewards.Single().ItemId);
    }

    [Fact]
    public void AnOrderThatTheServerCantJudgeNowStaysOpen()
    {
        NETWORKCONSTANTS refusal = NETWORKCONSTANTS.SERVER_IS_IN_MAINTENANCE;
        server.On<GooglePayment>(message =>
            message.Request.ReceiptData.Contains(Pouch) ? refusal : Answer(message.Request.ReceiptData));
        store.Answer = StoreNewsKind.Purchased;
        var payment = Pay(Pouch);
        game.Frames(2);
        Assert.Equal((Payment.Ends.Refused, 1), (payment.End, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error)));
        // What it says of another one changes nothing.
        Pay(Jar);
        game.Frames(2);

        refusal = NETWORKCONSTANTS.UNKNOWN_PURCHASE_STATE;
        Restart();
        game.Frames(2);
        Assert.Equal(3, server.Asked.Count);
        Restart();
        game.Frames(2);
        Assert.Equal(3, server.Asked.Count);
    }

    [Fact]
    public void AFullDiskStopsAnOrderBeforeItIsPaidAndNoneThatWas()
    {
        store.Answer = StoreNewsKind.Purchased;
        string orders = DataFolder.Get("orders.json");
        Block();
        var payment = Pay(Pouch);
        game.Frames(2);
        Assert.Equal((Payment.Ends.Failed, 0), (payment.End, server.Asked.Count));

        Directory.Delete(orders, recursive: true);
        server.Holds = true;
        payment = Pay(Pouch);
        game.Frames(2);
        File.Delete(orders);
        Block();
        server.LetGo();
        Assert.Equal((Payment.Ends.Paid, 101002), (payment.End, payment.Rewards[0].ItemId));

        void Block() => Directory.CreateDirectory(Path.Combine(orders, "in the way"));
    }

    [Fact]
    public void PricesAreWrittenTheSameOnEveryMachine()
    {
        CultureInfo.CurrentCulture = new("de-DE");
        store.Answer = StoreNewsKind.Purchased;
        Pay(Pouch);
        game.Frames(2);
        var request = ((GooglePayment)server.Asked[0]).Request;
        Assert.Equal(("0.99", "0.99 TEST", "TEST"), (request.Price, request.LocalPrice, request.CurrencyCode));
        Assert.Contains("\"type\":0,", request.ReceiptData);
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData("", false)]
    [InlineData("none", false)]
    [InlineData(Pouch, true)]
    public void OnlyAProductIdLeadsToTheStore(string? productId, bool isSold) =>
        Assert.Equal(isSold, Payment.IsSoldInStore(productId));

    Payment Pay(string product)
    {
        var payment = new Payment(App.Tables.Of<ShopMaster>().First(row => row.GoogleProductId == product));
        game.Host.Run(payment.Main());
        return payment;
    }

    object Answer(string receiptData)
    {
        var product = StoreProduct.Read(receiptData)!;
        if (StoreOrder.Of(product) is not { } order) return NETWORKCONSTANTS.UNKNOWN_PURCHASE_STATE;
        if (confirmed.Contains(order.ProductId)) return NETWORKCONSTANTS.PAYMENT_EXISTS;
        confirmed.Add(order.ProductId);
        var bought = App.Tables.Of<ShopMaster>().First(row => row.GoogleProductId == product.Id);
        return new ResponseShopBuyT { RewardList = [new() { ItemId = bought.Id }] };
    }

    void Press(int button)
    {
        var buttons = new List<Button>();
        CoreUI.Instance!.TopmostPage!.GetAll(buttons);
        buttons[button].Click();
        game.Frames(2);
    }

    void Restart()
    {
        IAPManager.DestroyInstance();
        SingleInstances.Set<IStore>(store = new());
        IAPManager.Instance.Restore();
    }
}

using net.tamrel.vorsk.schema.inventory;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class BagTests : IDisposable
{
    const long Plum = 800001, Ticket = 900001, Nails = 500011, Unknown = 12345, Gems = 100001;
    readonly PageFixture game = new();
    readonly Dictionary<long, long> owned = new() { [Plum] = 3000, [Ticket] = 1, [Unknown] = 4, [Gems] = 30, [Nails] = 2 };
    readonly long used = 31;
    long places = 30;

    public BagTests()
    {
        game.Server.On<GetInventory>(_ => new ResponseGetInventoryT
        {
            Items = [.. owned.Select(item => new InventoryItemT { ItemId = item.Key, Num = item.Value })],
            CurrentSlot = used,
            UserSlotCap = places,
            MaxSlot = 40,
            ExpandCost = 30,
        });
        game.Server.On<SellItem>(sale =>
        {
            if ((owned[sale.Request.ItemId] -= sale.Request.Num) == 0) owned.Remove(sale.Request.ItemId);
            return new ResponseSellItemT();
        });
        game.Server.On<ExpandInventory>(_ => new ResponseExpandInventoryT { CurrentSlot = (int)(places = 40) });
        App.Player.UpdateItems(new() { ItemId = Gems, Number = 30 });
        game.ShowScreen<InventoryUI>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThingsAreSoldAfterTwoQuestionsAndTheBagIsShownAnew()
    {
        game.Press("SellButton");
        game.Wait(0.3f);
        Assert.Equal(("1", "10"), (game.Text("CurrentAmount"), game.Text("Price")));
        game.Press("MinusButton");
        Assert.Equal((false, false), (game.CanPress("SellButton", 1), game.CanPress("MinusButton")));
        game.Press("MaxButton");
        Assert.Equal((false, "30,000"), (game.CanPress("PlusButton"), game.Text("Price")));
        game.Press("SellButton", 1);
        Assert.Contains("3,000× Plum", game.BoxText);
        game.Answer(1);
        Assert.Equal(3000, owned[Plum]);
        game.Press("SellButton", 1);
        game.Answer(0);
        Assert.Contains("3,000× Plum", game.BoxText);
        game.Answer(0);
        Assert.Equal("Clear ticket", game.Text("Title"));
        Assert.Single(game.All<RewardTile>("Tile"), tile => tile.GetInParents<ItemData>() is not null);
    }

    [Fact]
    public void AFullBagIsRedUntilItGetsLarger()
    {
        Assert.Equal("<#FF7466>31</color>/30", game.Text("Amount"));
        game.Press("ExpandButton");
        game.Answer(0);
        Assert.Equal(("<#74E08A>31</color>/40", false), (game.Text("Amount"), game.Sees("ExpandButton")));
    }

    [Fact]
    public void WithTooFewDiamondsALargerBagLeadsToTheShop()
    {
        App.Player.UpdateItems(new() { ItemId = Gems, Number = 29 });
        game.Press("ExpandButton");
        Assert.Contains("more than you have", game.BoxText);
    }

    [Fact]
    public void AnEmptyTabSaysSo()
    {
        game.Press("BagItem", 1);
        Assert.Equal("Clear ticket", game.Text("Title"));
        game.Press("BooksTab");
        Assert.Equal((true, false), (game.Sees("EmptyText"), game.Sees("InventoryInfo")));
        game.Press("GearTab");
        Assert.Equal("Tin nails", game.Text("Title"));
    }

    [Fact]
    public void WhateverLiesInTheBagIsFoundSomewhere()
    {
        game.Press("FindButton");
        game.Wait(0.3f);
        Assert.True(game.Sees("Places"));
        Assert.Empty(App.Tables.Of<ItemMaster>().Where(static item => item.InventoryTabId is not null
            && ItemPlaces.Find(App.Tables, item.Id).Count == 0).Select(static item => item.Id));
    }

    [Theory]
    [InlineData(100001, false)]
    [InlineData(800001, true)]
    public void OnlyWhatHasAPriceCanBeSold(long item, bool canSell) =>
        Assert.Equal(canSell, InventoryPopUp.CanSell(App.Tables.GetItemMaster(item)!));
}

using Tamrel.Vorsk.GameData.Model;
using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class BagTests
{
    const long Plum = 800001, Ticket = 900001, Diamonds = 100001, Gold = 100002;

    static readonly MasterTables Tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));

    [Fact]
    public async Task ThingsAreSoldForGold()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await player.Get(Plum, 5);
        await player.Refused(INVALID_INPUT, new SellItem((int)Plum, 0));
        await player.Refused(INVALID_INPUT, new SellItem((int)Plum, -1));
        await player.Refused(NOT_ENOUGH_ITEM, new SellItem((int)Plum, 6));
        await player.Refused(UNABLE_TO_SELL_ITEM, new SellItem((int)Diamonds, 1));
        long gold = player.Items[Gold];
        var received = (await player.Ask(new SellItem((int)Plum, 2))).Received.Single();
        Assert.Equal((Gold, 3, gold + received.Num), (received.ItemId, player.Items[Plum], player.Items[Gold]));
    }

    [Fact]
    public async Task MaterialsAreListedByTheirQuality()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        long[] nailsAndFelt = [500011, 500021, 500012, 500022];
        foreach (long material in nailsAndFelt.Order()) await player.Get(material, 1);
        Assert.Equal(nailsAndFelt,
            (await player.Ask(new GetInventory())).Items.Select(item => item.ItemId).Intersect(nailsAndFelt));
    }

    [Fact]
    public async Task AFullBagTakesLootButNothingNewFromTheShopOrTheInbox()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        long[] kinds = [.. Tables.Of<ItemMaster>().Where(item => item.InventoryTabId is > 0).Select(item => item.Id)];
        foreach (long kind in kinds.Where(kind => kind is not (Plum or Ticket or 300101)).Take(29)) await player.Get(kind, 1);
        // The last place is still free.
        await player.Ask(new ShopBuy(201002));
        var bag = await player.Ask(new GetInventory());
        Assert.Equal((30, 30, 40, 30), (bag.CurrentSlot, bag.UserSlotCap, bag.MaxSlot, bag.ExpandCost));
        string welcome = (await player.Ask(new GetGiftList(50))).DataList.Single(gift => gift.RewardId == Ticket).Id;
        await player.Refused(INVENTORY_FULL, new ClaimGift(welcome));
        await player.Refused(INVENTORY_FULL, new ShopBuy(309002));
        await player.Refused(INVENTORY_FULL, new ShopBuy(306001));
        await player.Ask(new ShopBuy(102001));

        Assert.Equal(40, (await player.Ask(new ExpandInventory())).CurrentSlot);
        await player.Refused(INVALID_ACTION, new ExpandInventory());
        await player.Ask(new ClaimGift(welcome));
        await player.Ask(new ShopBuy(306001));
    }
}

using net.tamrel.vorsk.schema.inventory;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The things of a player. Each kind that a tab of the bag shows takes one place, however many there are.</summary>
static class Bag
{
    public static ResponseGetInventoryT List(Turn turn, RequestGetInventoryT asked)
    {
        var items = turn.Database.All(
            $"SELECT item, num FROM item WHERE player = {turn.Player} AND num > 0",
            row => new InventoryItemT { ItemId = row.GetInt64(0), Num = row.GetInt64(1) });
        return new()
        {
            Items = [.. items.OrderBy(item => turn.Tables.GetItemMaster(item.ItemId)?.DisplayOrder)],
            CurrentSlot = Kinds(turn).Count,
            MaxSlot = turn.Rules.BagMost,
            ExpandCost = turn.Rules.BagPrice,
            UserSlotCap = Places(turn),
        };
    }

    static long Places(Turn turn) => turn.Database.Number($"SELECT places FROM player WHERE id = {turn.Player}")!.Value;

    /// <summary>What takes a place.</summary>
    static HashSet<long> Kinds(Turn turn)
    {
        var held = turn.Database.All($"SELECT item FROM item WHERE player = {turn.Player} AND num > 0", row => row.GetInt64(0));
        return [.. held.Where(item => TakesPlace(turn, item))];
    }

    static bool TakesPlace(Turn turn, long item) => turn.Tables.GetItemMaster(item)?.InventoryTabId is > 0;

    public static ResponseExpandInventoryT Expand(Turn turn, RequestExpandInventoryT asked)
    {
        long places = Places(turn);
        if (places >= turn.Rules.BagMost) Turn.Refuse(INVALID_ACTION);
        turn.Purse.Pay(ItemIds.Diamonds, turn.Rules.BagPrice);
        places += turn.Rules.BagMore;
        turn.Database.Run($"UPDATE player SET places = {places} WHERE id = {turn.Player}");
        return new() { CurrentSlot = (int)places };
    }

    public static ResponseSellItemT Sell(Turn turn, RequestSellItemT asked)
    {
        if (asked.Num < 1) Turn.Refuse(INVALID_INPUT);
        if (turn.Purse.Count(asked.ItemId) < asked.Num) Turn.Refuse(NOT_ENOUGH_ITEM);
        if (turn.Tables.GetItemMaster(asked.ItemId) is not { SellPriceItemId: { } currency, SellPriceItemNum: > 0 and { } price })
            throw new Refusal(UNABLE_TO_SELL_ITEM);
        turn.Purse.Pay(asked.ItemId, asked.Num);
        var received = turn.Purse.Give(new Reward(currency, (long)price * asked.Num));
        return new() { Received = [new() { ItemId = received.ItemId, Num = received.Num }] };
    }

    /// <exception cref="Refusal">There are things of a new kind among these, and no place for them.</exception>
    public static void RequireRoom(Turn turn, IEnumerable<Reward> rewards) =>
        RequireRoom(turn, NewKinds(turn, rewards.Select(reward => reward.ItemId)));

    /// <summary>
    /// There must be room for whatever a product may give: if only the draw decided, a full bag would keep away what it has no
    /// room for.
    /// </summary>
    public static void RequireRoom(Turn turn, ShopMaster product)
    {
        int newKinds = 0;
        foreach (var group in turn.Tables.Of<ShopGroupMaster>().Group(product.GroupId))
        {
            var lineup = turn.Tables.GetRewardLineup(group.RewardGroupId).ToLookup(Draw.IsSure, row => row.ItemId);
            newKinds += NewKinds(turn, lineup[true]) + Math.Min(group.LineupCount, NewKinds(turn, lineup[false]));
        }
        RequireRoom(turn, newKinds);
    }

    static int NewKinds(Turn turn, IEnumerable<long> items) =>
        items.Where(item => TakesPlace(turn, item)).Except(Kinds(turn)).Count();

    static void RequireRoom(Turn turn, int newKinds)
    {
        if (newKinds > 0 && Kinds(turn).Count + newKinds > Places(turn)) Turn.Refuse(INVENTORY_FULL);
    }
}

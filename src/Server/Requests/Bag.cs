using net.tamrel.vorsk.schema.inventory;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The things of a player.</summary>
static class Bag
{
    public static ResponseGetInventoryT List(Turn turn, RequestGetInventoryT asked)
    {
        var items = turn.Database.All(
            $"SELECT item, num FROM item WHERE player = {turn.Player} AND num > 0",
            row => new InventoryItemT { ItemId = row.GetInt64(0), Num = row.GetInt64(1) });
        return new()
        {
            Items = items,
            CurrentSlot = items.Count(item => TakesPlace(turn, item.ItemId)),
            MaxSlot = turn.Rules.BagMost,
            ExpandCost = turn.Rules.BagPrice,
            UserSlotCap = Places(turn),
        };
    }

    static long Places(Turn turn) => turn.Database.Number($"SELECT places FROM player WHERE id = {turn.Player}")!.Value;

    static bool TakesPlace(Turn turn, long item) => turn.Tables.GetItemMaster(item)?.InventoryTabId is > 0;
}

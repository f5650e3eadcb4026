using net.tamrel.vorsk.schema.debug;

namespace endpoint;

/// <summary>Gives the player up to three kinds of items.</summary>
public sealed class DebugAddItem(IReadOnlyList<(long ItemId, int Num)> items)
    : Message<RequestDebugAddItemT, ResponseDebugAddItemT>("debug-add-item", new()
    {
        ItemId1 = items.ElementAtOrDefault(0).ItemId,
        Quantity1 = items.ElementAtOrDefault(0).Num,
        ItemId2 = items.ElementAtOrDefault(1).ItemId,
        Quantity2 = items.ElementAtOrDefault(1).Num,
        ItemId3 = items.ElementAtOrDefault(2).ItemId,
        Quantity3 = items.ElementAtOrDefault(2).Num,
    });

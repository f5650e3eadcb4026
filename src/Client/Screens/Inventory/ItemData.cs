using net.tamrel.vorsk.schema.inventory;

namespace Vorsk.Client;

/// <summary>A thing in the bag.</summary>
public sealed class ItemData : ListItem<InventoryItemT>
{
    [Child] readonly RewardTile tile = null!;
    [Child] readonly SceneObject selector = null!;

    InventoryUI Bag => GetInParents<InventoryUI>()!;

    public void OnSelected() => Bag.Select(Entry);

    protected override void Show(InventoryItemT item)
    {
        tile.Show(item.ItemId, item.Num);
        selector.ActiveSelf = item == Bag.Selected;
    }
}

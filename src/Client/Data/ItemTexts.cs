using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What items are called.</summary>
public static class ItemTexts
{
    /// <summary>Where an item stands alone, so that shards can't be taken for their hero.</summary>
    public static string NameOf(long itemId) => App.Tables.GetItemMaster(itemId) switch
    {
        null => Text("#UNKNOWN"),
        { Type: ItemTypes.Shards } shards => Text("#ITEM_SHARDS", Text(shards.Name)),
        var item => Text(item.Name),
    };

    /// <summary>What the item is for; empty if its kind isn't known.</summary>
    public static string KindOf(ItemMaster item) => Text(App.Tables.Of<ItemTypeMaster>().Find(item.Type)?.Name);
}

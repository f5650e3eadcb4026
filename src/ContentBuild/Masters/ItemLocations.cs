using Tamrel.Vorsk.GameData.Model;
using Tamrel.Vorsk.GameData.Model.Derived;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Where each item of the bag is found: in missions that can be played again, and in the shop.</summary>
static class ItemLocations
{
    const double Often = 0.2;

    public static void Add(MasterDraft draft)
    {
        var again = draft.Of<MissionMaster>().Where(mission => mission.NodeType != MissionTypes.SmallNode)
            .Select(mission => mission.LootId).ToHashSet();
        var loot = draft.Of<LootMaster>().Where(row => again.Contains(row.GroupId)).DistinctBy(row => row.RewardGroupId)
            .ToDictionary(row => row.RewardGroupId);
        var products = draft.Of<ShopMaster>().Where(row => row.GroupId != 0 && !ShopParts.IsCrate(row))
            .DistinctBy(row => row.GroupId).ToDictionary(row => row.GroupId, row => row.Id);
        var rows = draft.Of<RewardLineupMaster>().ToLookup(row => row.ItemId);
        foreach (var item in draft.Of<ItemMaster>().Where(item => item.InventoryTabId != null))
            draft.Add(draft.PlaceOf(item), new ItemLocationMaster
            {
                ItemId = item.Id,
                ShopItemIds = [.. rows[item.Id].Where(row => products.ContainsKey(row.GroupId))
                    .Select(row => products[row.GroupId])],
                MissionEntries =
                [
                    .. rows[item.Id].Where(row => loot.ContainsKey(row.GroupId)
                        && (row.Chance >= Often || item.Type == ItemTypes.Ticket))
                        .Select(row => loot[row.GroupId])
                        .Select(row => new ItemLocationMissionEntry
                        {
                            MissionId = row.GroupId,
                            LimitTypes = row.LineupLimitType is { } limit ? [limit] : [],
                        }),
                ],
            });
    }
}

using Tamrel.Vorsk.GameData.Model;
using Tamrel.Vorsk.GameData.Model.Derived;

namespace Vorsk.Client;

/// <summary>Knows where an item can be had.</summary>
public static class ItemPlaces
{
    /// <summary>Products that the shop never shows by themselves.</summary>
    const int HiddenSection = 7;

    /// <summary>A hero who lies in the crates.</summary>
    const int InCrates = 1;

    /// <summary>Crates first, then what the shop sells, then missions.</summary>
    public static IReadOnlyList<ItemPlace> Find(MasterTables tables, long itemId)
    {
        var known = tables.Of<ItemLocationMaster>().FirstOrDefault(row => row.ItemId == itemId);
        if (known is null) return [];
        var crates = tables.Of<HeroMaster>().Where(hero => hero.ShardId == itemId && hero.Selector == InCrates)
            .Select(static hero => new ItemPlace("#PLACE_CRATE", hero.Name) { Shop = ShopTarget.Crates });
        var products = known.ShopItemIds.Select(id => tables.GetShopMaster(id)).OfType<ShopMaster>()
            .Where(static product => product.SubHeaderId != HiddenSection)
            .Select(static product => new ItemPlace("#PLACE_SHOP", product.Name) { Shop = ShopTarget.Of(product) });
        var missions = known.MissionEntries.Select(entry => tables.GetMissionMaster(entry.MissionId)).OfType<MissionMaster>()
            .Where(static mission => mission.Type is MissionTypes.Daily or MissionTypes.Showdown
                || mission is { Type: MissionTypes.Story, NodeType: MissionTypes.MainNode })
            .Select(mission => new ItemPlace(KindOf(mission), mission.Name) { Mission = mission });
        return [.. crates.Reverse(), .. products.Reverse(), .. missions];
    }

    static string KindOf(MissionMaster mission) => mission.Type switch
    {
        MissionTypes.Daily => "#PLACE_DAILY",
        MissionTypes.Showdown => "#PLACE_SHOWDOWN",
        _ => mission.Difficulty switch { 1 => "#PLACE_STORY_EASY", 2 => "#PLACE_STORY_NORMAL", _ => "#PLACE_STORY_HARD" },
    };
}

/// <param name="Kind">What kind of place it is, as a key.</param>
/// <param name="Name">What it is called, as a key.</param>
public sealed record ItemPlace(string Kind, string Name)
{
    public MissionMaster? Mission { get; init; }
    public ShopTarget? Shop { get; init; }
}

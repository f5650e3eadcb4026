using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Parts of the shop, each with products of one kind.</summary>
public enum ShopSection { None, DailyPacks, Packs, Gold, Energy, Supplies, Crates, Deals }

static class ShopSections
{
    /// <summary>None for a product that isn't shown.</summary>
    public static ShopSection Of(ShopItemT item) => (item.HeaderId, (SubHeader)item.SubHeaderId) switch
    {
        (ShopParts.Resources, SubHeader.Quartz) => item.DisplayType == 1 ? ShopSection.DailyPacks : ShopSection.Packs,
        (ShopParts.Resources, SubHeader.Gold) => ShopSection.Gold,
        (ShopParts.Resources, SubHeader.Energy) => ShopSection.Energy,
        (ShopParts.Supplies, _) => ShopSection.Supplies,
        (ShopParts.Featured, SubHeader.Gacha or SubHeader.TutorialGacha) => ShopSection.Crates,
        (ShopParts.Featured, SubHeader.Featured) => item.IsBuy ? ShopSection.Deals : ShopSection.None,
        _ => ShopSection.None,
    };

    public static bool IsGacha(this ShopItemT item) => (SubHeader)item.SubHeaderId is SubHeader.Gacha or SubHeader.TutorialGacha;

    /// <summary>Which of the two ways to open it is the finer one.</summary>
    public static bool IsPremiumGacha(this ShopItemT item) =>
        item.IsGacha() && (item.CostType == 1 || (SubHeader)item.SubHeaderId == SubHeader.TutorialGacha);
}

using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

public enum TabbedPanels { Featured, Resources, Consumables }

/// <summary>Sections of the shop, by the numbers that its products have.</summary>
public enum SubHeader { None, Quartz, Gold, Energy, Gacha = 6, Featured = 9, TutorialGacha = 99 }

/// <summary>Where the shop opens.</summary>
public sealed record ShopTarget(TabbedPanels Tab, SubHeader Section = SubHeader.None)
{
    public static readonly ShopTarget Start = new(TabbedPanels.Featured);
    public static readonly ShopTarget Crates = new(TabbedPanels.Featured, SubHeader.Gacha);
    public static readonly ShopTarget Diamonds = new(TabbedPanels.Resources, SubHeader.Quartz);
    public static readonly ShopTarget Gold = new(TabbedPanels.Resources, SubHeader.Gold);
    public static readonly ShopTarget Energy = new(TabbedPanels.Resources, SubHeader.Energy);
    public static readonly ShopTarget Supplies = new(TabbedPanels.Consumables);

    /// <summary>Where a product is sold.</summary>
    public static ShopTarget Of(ShopMaster product) => new(product.HeaderId switch
    {
        ShopParts.Resources => TabbedPanels.Resources,
        ShopParts.Supplies => TabbedPanels.Consumables,
        _ => TabbedPanels.Featured,
    }, (SubHeader)(product.SubHeaderId ?? 0));
}

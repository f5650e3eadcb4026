namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Finds products, items and prices.</summary>
public static class ShopQueries
{
    public static ShopMaster? GetShopMaster(this MasterTables tables, long? shopId) => tables.Of<ShopMaster>().Find(shopId);

    public static ItemMaster? GetItemMaster(this MasterTables tables, long? id) => tables.Of<ItemMaster>().Find(id);

    /// <summary>What something costs that is asked for outside the shop; null if that can't be bought.</summary>
    /// <param name="shopId">One of <see cref="FixedPrices"/>.</param>
    public static int? GetFixedPrice(this MasterTables tables, long shopId) => tables.GetShopMaster(shopId)?.CostAmount;

    /// <summary>The picture of a button that buys.</summary>
    public static string GetShopButton(int buttonType) => buttonType == 2 ? "btn_02_yellow" : "btn_02_green";
}

/// <summary>Products that stand for a price in diamonds elsewhere than in the shop.</summary>
public static class FixedPrices
{
    public const long FourthTeam = 10200001, FifthTeam = 10200002;

    /// <summary>New tries for the daily missions.</summary>
    public const long DailyTries = 10300001;

    /// <summary>Fallen heroes get up, in a battle fought alone and in one with friends.</summary>
    public const long ContinueAlone = 10600001, ContinueTogether = 10600002;

    public const long NewName = 10700001;
}

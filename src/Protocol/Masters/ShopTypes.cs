namespace Tamrel.Vorsk.GameData.Model;

/// <summary>What is paid, as ShopCostTypeMaster numbers it.</summary>
public static class ShopCosts
{
    public const int Diamonds = 1, Gold = 2, FriendPoints = 3;

    /// <summary>Paid with money, in the device's store.</summary>
    public const int Money = 99;

    /// <summary>Whether the shop and the server know how that is paid.</summary>
    public static bool IsKnown(int cost) => cost is Diamonds or Gold or FriendPoints or Money;
}

/// <summary>Parts of the shop, as ShopHeaderMaster and ShopSubHeaderMaster number them.</summary>
public static class ShopParts
{
    public const int Resources = 1, Supplies = 2, Featured = 3;

    /// <summary>Prices that are asked for elsewhere are products, too, but not for sale.</summary>
    public const int PricesOnly = 4;

    /// <summary>Sections with crates: those of the shop, and the one that the first lessons sell.</summary>
    public const int HeroCrates = 6, LessonCrate = 99;

    public static bool IsCrate(ShopMaster product) => product.SubHeaderId is HeroCrates or LessonCrate;
}

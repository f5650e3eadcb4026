using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Items with a rule of their own.</summary>
static class Items
{
    public const long Diamonds = 100001, Gold = 100002, FriendPoints = 100003;

    /// <summary>Clears a mission at once.</summary>
    public const long ClearTicket = 900001;

    /// <summary>These two are never kept as items: they count at once.</summary>
    public const long Energy = 1500001, Experience = 1600001;

    /// <summary>A type of item: a hero, who comes with some stars.</summary>
    public const int HeroType = 11;
}

/// <summary>An item, and how many of it.</summary>
readonly record struct Reward(long ItemId, long Num)
{
    public static Reward Of(ItemCount count) => new(count.ItemId, count.ItemNum);
}

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Items with a rule of their own.</summary>
public static class ItemIds
{
    public const long Diamonds = 100001, Gold = 100002, FriendPoints = 100003;

    /// <summary>Clears a mission at once.</summary>
    public const long ClearTicket = 900001;

    /// <summary>These two are never kept as items: they count at once.</summary>
    public const long Energy = 1500001, Experience = 1600001;
}

/// <summary>The kinds of items, as ItemTypeMaster numbers them.</summary>
public static class ItemTypes
{
    public const int Currency = 1, Shards = 3, Ticket = 9, PlayerExperience = 14, Energy = 15;

    /// <summary>A hero, who comes with some stars.</summary>
    public const int Hero = 11;

    /// <summary>Marks the first number of food for heroes.</summary>
    public const string GivesExperience = "XP_GIVEN";
}

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>What the server decides by besides the tables. There is one row of it.</summary>
public sealed record ServerRules
{
    public List<long> StartingHeroes { get; set; } = [];
    public List<ItemCount> StartingItems { get; set; } = [];

    /// <summary>Wait in the inbox of a new player.</summary>
    public List<ItemCount> StartingGifts { get; set; } = [];

    /// <summary>The time in which one energy comes back.</summary>
    public int EnergySeconds { get; set; }

    /// <summary>Daily missions a day.</summary>
    public int DailyTries { get; set; }

    /// <summary>Wins against each villain that are rewarded each day.</summary>
    public int ShowdownRewards { get; set; }

    /// <summary>Places of a new bag.</summary>
    public int BagPlaces { get; set; }

    /// <summary>Places that can be bought at once, for so many diamonds, until there are the most.</summary>
    public int BagMore { get; set; }

    public int BagPrice { get; set; }
    public int BagMost { get; set; }

    /// <summary>What a friend sends each day.</summary>
    public int FriendPoints { get; set; }

    public int FriendsMost { get; set; }
    public List<GiftCode> Codes { get; set; } = [];
}

/// <summary>An item and how many of it.</summary>
public sealed record ItemCount
{
    public long ItemId { get; set; }
    public int ItemNum { get; set; }
}

/// <summary>A code that players type in for a gift, once each.</summary>
public sealed record GiftCode
{
    public string Code { get; set; } = "";
    public List<ItemCount> Items { get; set; } = [];
}

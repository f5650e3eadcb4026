namespace Tamrel.Vorsk.GameData.Model.Derived;

/// <summary>Where an item can be found.</summary>
public sealed record ItemLocationMaster
{
    public long ItemId { get; set; }
    public List<ItemLocationMissionEntry> MissionEntries { get; set; } = [];
    public List<long> ShopItemIds { get; set; } = [];
}

/// <summary>A mission that can give it.</summary>
public sealed record ItemLocationMissionEntry
{
    public long MissionId { get; set; }
    public List<int> LimitTypes { get; set; } = [];
}

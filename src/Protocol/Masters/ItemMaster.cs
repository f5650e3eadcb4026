namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Anything that can be owned and counted.</summary>
public sealed record ItemMaster
{
    public long Id { get; set; }
    public int Type { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public long StackLimit { get; set; }
    public long Limit { get; set; }

    /// <summary>The tab of the bag that shows it; none for things without a place there.</summary>
    public int? InventoryTabId { get; set; }

    public int? DisplayOrder { get; set; }
    public long? IconId { get; set; }

    /// <summary>What the first number means: ItemTypes.GivesExperience marks food for heroes.</summary>
    public string Param0Desc { get; set; } = "";

    public long? Param0 { get; set; }
    public string Param1Desc { get; set; } = "";
    public long? Param1 { get; set; }
    public string Param2Desc { get; set; } = "";
    public long? Param2 { get; set; }
    public string Param3Desc { get; set; } = "";
    public long? Param3 { get; set; }
    public long? SellPriceItemId { get; set; }
    public int? SellPriceItemNum { get; set; }
}

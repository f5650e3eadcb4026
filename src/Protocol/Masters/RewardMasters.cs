namespace Tamrel.Vorsk.GameData.Model;

/// <summary>What a mission gives: its groups lead to rewards, and those to items.</summary>
public sealed record LootMaster
{
    public long Id { get; set; }

    /// <summary>Missions name it.</summary>
    public long GroupId { get; set; }

    /// <summary>A group of RewardMaster.</summary>
    public long RewardGroupId { get; set; }

    public long LineupId { get; set; }

    /// <summary>How often a day it is given.</summary>
    public int? LineupLimitType { get; set; }

    public int? LineupLimit { get; set; }

    /// <summary>How many of the rows that aren't sure are drawn.</summary>
    public int LineupCount { get; set; }

    public List<int> LineupRarityRate { get; set; } = [];
}

/// <summary>An item that can be drawn.</summary>
public sealed record LineupMaster
{
    public long GroupId { get; set; }
    public int Rarity { get; set; }
    public long ItemId { get; set; }
    public int ItemNum { get; set; }
    public double Chance { get; set; }
}

/// <summary>Leads from a mission or product to its items.</summary>
public sealed record RewardMaster
{
    public long Id { get; set; }
    public int? Type { get; set; }
    public long GroupId { get; set; }
    public string Description { get; set; } = "";

    /// <summary>A group of RewardLineupMaster.</summary>
    public long LineupId { get; set; }

    public int LineupRarityRate { get; set; }
}

/// <summary>An item that is given for sure, with a chance of 1, or drawn by its weight.</summary>
public sealed record RewardLineupMaster
{
    public long GroupId { get; set; }
    public string Description { get; set; } = "";
    public string MoreInfo { get; set; } = "";
    public long ItemId { get; set; }
    public int ItemNum { get; set; }
    public double Chance { get; set; }
}

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>A mission as the screens show it, in one of its difficulties.</summary>
public sealed record MissionMaster
{
    public long Id { get; set; }
    public long GroupId { get; set; }
    public int Type { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int? WorldId { get; set; }
    public int? ChapterId { get; set; }
    public int? ZoneId { get; set; }
    public int? NodeType { get; set; }
    public int Difficulty { get; set; }

    /// <summary>The mission that has to be won first.</summary>
    public long? OpenedBy { get; set; }

    public long? StartsAt { get; set; }
    public long? EndsAt { get; set; }
    public int? EnergyCost { get; set; }
    public int? RecommendedIp { get; set; }
    public long? RecommendedHeroGroupId { get; set; }
    public double? StatsBoost { get; set; }
    public int? PlayerExp { get; set; }
    public int? HeroExp { get; set; }

    /// <summary>A group of LootMaster.</summary>
    public long? LootId { get; set; }

    public int? RecommendedPower { get; set; }
    public int? ClearTicketNum { get; set; }

    /// <summary>The battle.</summary>
    public long? ClientMissionId { get; set; }

    public int? DialogueType { get; set; }
    public long? DialogueGroupId { get; set; }
}

/// <summary>A time in which certain missions are there.</summary>
public sealed record MissionScheduleMaster
{
    public long Id { get; set; }
    public int Type { get; set; }
    public long? StartsAt { get; set; }
    public long? EndsAt { get; set; }
}

/// <summary>Missions of a schedule.</summary>
public sealed record MissionScheduleEntryMaster
{
    public long GroupId { get; set; }
    public long MissionGroupId { get; set; }
    public int? DayId { get; set; }
    public int? DayOffset { get; set; }
    public long? StartTime { get; set; }
    public long? EndTime { get; set; }
}

/// <summary>A page of the map, or of the daily missions.</summary>
public sealed record WorldMaster
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public int MissionType { get; set; }
}

/// <summary>Something that opens at a level of the player.</summary>
public sealed record FeatureMaster
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public int RequiredLevel { get; set; }
    public long StartsAt { get; set; }
}

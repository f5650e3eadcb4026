namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Something to reach once.</summary>
public sealed record ChallengeMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int DisplayOrder { get; set; }

    /// <summary>Those that have to be reached first.</summary>
    public long? NeedClearChallenge1Id { get; set; }

    public long? NeedClearChallenge2Id { get; set; }
    public long? NeedClearChallenge3Id { get; set; }

    public long? StartsAt { get; set; }
    public long? EndsAt { get; set; }

    /// <summary>What is counted.</summary>
    public int MetricId { get; set; }

    public long? MetricParam0 { get; set; }
    public int MetricGoalNum { get; set; }
    public long RewardItemId { get; set; }
    public int RewardItemNum { get; set; }
}

/// <summary>Something to do today or this week.</summary>
public sealed record TaskMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public int PeriodTypeId { get; set; }

    /// <summary>What is counted.</summary>
    public int MetricId { get; set; }

    public long? MetricParam0 { get; set; }
    public int MetricGoalNum { get; set; }
    public long RewardItemId { get; set; }
    public int RewardItemNum { get; set; }
    public int? RewardPlayerExp { get; set; }
}

/// <summary>Something that is counted for tasks and challenges.</summary>
public sealed record MetricMaster
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
}

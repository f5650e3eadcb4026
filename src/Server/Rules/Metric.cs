namespace Vorsk.Server;

/// <summary>What is counted for tasks and challenges: rows of MetricMaster.</summary>
enum Metric
{
    Wins = 1,

    /// <summary>One certain mission was won.</summary>
    Mission = 2,

    DailyWins = 3,
    Showdowns = 4,
    Foes = 5,
    ThreeStars = 6,
    ExperienceFed = 7,
    Ranks = 8,
    GearLevels = 9,
    SkillLevels = 10,
    Crates = 11,
    EnergyUsed = 12,
    PointsSent = 13,
    TasksClaimed = 14,
    PlayerLevel = 15,
    Heroes = 16,
}

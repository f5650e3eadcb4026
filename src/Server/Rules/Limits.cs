namespace Vorsk.Server;

/// <summary>Names of counters that something is measured against.</summary>
static class Limits
{
    /// <summary>Daily missions begun.</summary>
    public const string DailyTries = "daily tries";

    /// <summary>Rewarded wins over a villain.</summary>
    public static string Villain(long group) => $"villain {group}";

    /// <summary>Points sent to another player, who may have been a friend before.</summary>
    public static string Points(long friend) => $"points {friend}";

    /// <summary>Purchases of a product.</summary>
    public static string Product(long id) => $"product {id}";
}

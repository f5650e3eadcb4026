namespace Vorsk.Server;

/// <summary>How often a player did something: in a day, in a week or ever, as the calendar names them.</summary>
sealed class Counters(Turn turn)
{
    public long Of(string name, string period) => turn.Database.Number(
        $"SELECT num FROM counter WHERE player = {turn.Player} AND name = {name} AND period = {period}") ?? 0;

    /// <summary>When it was raised last, in milliseconds since 1970; 0 for never.</summary>
    public long RaisedAt(string name, string period) => turn.Database.Number(
        $"SELECT raised_at FROM counter WHERE player = {turn.Player} AND name = {name} AND period = {period}") ?? 0;

    public void Raise(string name, string period, long by = 1) => turn.Database.Run($"""
        INSERT INTO counter (player, name, period, num, raised_at) VALUES ({turn.Player}, {name}, {period}, {by}, {turn.Now})
        ON CONFLICT DO UPDATE SET num = num + excluded.num, raised_at = excluded.raised_at
        """);

    public void Clear(string name, string period) =>
        turn.Database.Run($"DELETE FROM counter WHERE player = {turn.Player} AND name = {name} AND period = {period}");

    /// <summary>Forgets days and weeks that are long over. Yesterday may come again with another time zone.</summary>
    public void ForgetPast() => turn.Database.Run(
        $"DELETE FROM counter WHERE player = {turn.Player} AND period <> {Calendar.Ever} AND period < {turn.Calendar.Day(7)}");

    /// <summary>Counts for the tasks of today and this week, and for challenges.</summary>
    public void Raise(Metric metric, long by = 1)
    {
        if (by <= 0) return;
        foreach (string period in new[] { turn.Calendar.Today, turn.Calendar.ThisWeek, Calendar.Ever })
            Raise(Name(metric), period, by);
    }

    public long Of(Metric metric, string period) => Of(Name(metric), period);

    static string Name(Metric metric) => $"metric {metric:D}";
}

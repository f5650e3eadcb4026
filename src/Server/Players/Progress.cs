namespace Vorsk.Server;

/// <summary>How far a player has come with what tasks and challenges ask for.</summary>
static class Progress
{
    /// <param name="period">As the calendar names it.</param>
    public static int Of(Turn turn, int metric, long? parameter, int goal, string period) =>
        (int)Math.Min(goal, (Metric)metric switch
        {
            Metric.Mission => turn.Missions.Eval(parameter ?? 0) > 0 ? 1 : 0,
            Metric.PlayerLevel => turn.Purse.Level.Level,
            Metric.Heroes => turn.Heroes.Count,
            var counted => turn.Counters.Of(counted, period),
        });
}

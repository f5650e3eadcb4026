using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.task;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What there is to do each day and each week.</summary>
static class Tasks
{
    const int Daily = 1, Weekly = 2;

    public static ResponseGetTasksT List(Turn turn, RequestGetTasksT asked) => new()
    {
        MilestoneExpiredAt = turn.Calendar.WeekEnds,
        MilestoneTaskList = List(turn, Weekly),
        DailyExpiredAt = turn.Calendar.DayEnds,
        DailyTaskList = List(turn, Daily),
    };

    static List<TaskT> List(Turn turn, int period) =>
        [.. turn.Tables.Of<TaskMaster>().Where(task => task.PeriodTypeId == period && IsPossible(turn, task))
            .Select(task => Show(turn, task))];

    /// <summary>Nobody is asked to win where he can't fight yet.</summary>
    static bool IsPossible(Turn turn, TaskMaster task) =>
        task.MetricId != (int)Metric.DailyWins || turn.Missions.IsUnlocked(MissionTypes.Daily);

    static TaskT Show(Turn turn, TaskMaster task)
    {
        string period = PeriodOf(turn, task);
        int progress = Progress.Of(turn, task.MetricId, task.MetricParam0, task.MetricGoalNum, period);
        return new()
        {
            TaskId = task.Id,
            Progress = progress,
            ProgressMax = task.MetricGoalNum,
            CanClaim = progress >= task.MetricGoalNum && !turn.Claims.Has(Claims.Task, task.Id, period),
        };
    }

    static string PeriodOf(Turn turn, TaskMaster task) =>
        task.PeriodTypeId == Weekly ? turn.Calendar.ThisWeek : turn.Calendar.Today;

    public static ResponseClaimTaskRewardT Claim(Turn turn, RequestClaimTaskRewardT asked)
    {
        var task = turn.Tables.Of<TaskMaster>().Find(asked.TaskId) ?? throw new Refusal(UNKNOWN_TASK);
        if (Show(turn, task) is { CanClaim: false } shown)
            Turn.Refuse(shown.Progress < shown.ProgressMax ? TASK_IS_NOT_COMPLETED : ALREADY_CLAIMED);
        turn.Claims.Make(Claims.Task, task.Id, PeriodOf(turn, task));
        if (task.PeriodTypeId == Daily) turn.Counters.Raise(Metric.TasksClaimed);
        turn.Purse.Gain(task.RewardPlayerExp ?? 0);
        return new() { RewardList = Give(turn, task.RewardItemId, task.RewardItemNum) };
    }

    public static List<LootT> Give(Turn turn, long item, int number) =>
        Missions.ToLoot([turn.Purse.Give(new Reward(item, number))]);
}

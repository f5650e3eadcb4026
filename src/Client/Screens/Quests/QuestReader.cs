using net.tamrel.vorsk.schema;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Joins what the server tells of tasks and challenges with what the tables say. What they don't know is left out.
/// </summary>
static class QuestReader
{
    public static List<Quest> Read(IReadOnlyList<TaskT>? tasks) =>
        Read(tasks, static task => task.TaskId, static (TaskT task, TaskMaster row) =>
            new Quest(row.Id, Text(row.Name, row.MetricGoalNum), "", row.RewardItemId, row.RewardItemNum,
                row.RewardPlayerExp ?? 0, task.Progress, task.ProgressMax, task.CanClaim));

    public static List<WeeklyQuest> ReadWeek(IReadOnlyList<TaskT>? milestones) =>
        Read(milestones, static task => task.TaskId, static (TaskT task, TaskMaster row) =>
            new WeeklyQuest(row.Id, row.RewardItemId, row.RewardItemNum, row.MetricGoalNum, task.Progress, task.ProgressMax,
                task.CanClaim && task.Progress >= task.ProgressMax));

    /// <summary>Open ones come first, and of these those that lack the least.</summary>
    public static List<Quest> Read(IEnumerable<ChallengeT>? open, IEnumerable<ChallengeT>? done) =>
        Read([.. (open ?? []).Order(new ProgressComparer()), .. done ?? []], static challenge => challenge.Id,
            static (ChallengeT challenge, ChallengeMaster row) =>
                new Quest(row.Id, Text(row.Name), Text(row.Description), row.RewardItemId, row.RewardItemNum, 0,
                    challenge.Progress, challenge.ProgressMax, challenge.CanClaim));

    static List<TResult> Read<TState, TRow, TResult>(IReadOnlyList<TState>? states, Func<TState, long> idOf,
        Func<TState, TRow, TResult> join) where TRow : class
    {
        var found = new List<TResult>();
        foreach (var state in states ?? [])
        {
            if (state is null) continue;
            if (App.Tables.Of<TRow>().Find(idOf(state)) is { } row) found.Add(join(state, row));
            else Log.Warning($"can't find {idOf(state)} id in local {typeof(TRow).Name}");
        }
        return found;
    }
}

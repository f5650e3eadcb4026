using net.tamrel.vorsk.schema.task;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Tasks of today and of the week, and challenges that stay.</summary>
public sealed class AchievementUI : GamePage
{
    [Child] readonly UIListHandler dailyContent = null!;
    [Child] readonly UIListHandler missionContent = null!;
    [Child] readonly UIListHandler weeklyReward = null!;
    [Child] readonly WeeklyProgressBarElement progressBar = null!;
    [Child] readonly UITimeCountDown resetTime = null!;
    [Child] readonly UITimeCountDown dailyResetTimer = null!;
    [Child] readonly CountBadge dailyNotification = null!;
    [Child] readonly CountBadge missionNotification = null!;
    List<Quest> tasks = [], challenges = [];
    List<WeeklyQuest> week = [];

    public void Claim(Quest quest)
    {
        if (tasks.Contains(quest))
            Ask(new ClaimTaskRewardMessage(quest.Id), _ =>
            {
                tasks = Finish(quest, tasks, dailyContent);
                ShowBadges();
                // Each task brings the week on.
                AskQuietly(new GetTaskMessage(), ShowWeek);
            });
        else
            Ask(new ClaimChallengeRewardMessage(quest.Id), _ =>
            {
                challenges = Finish(quest, challenges, missionContent,
                    () => AskQuietly(new GetAvailableChallengeMessage(), ShowNext));
                ShowBadges();
            });
    }

    public void Claim(WeeklyQuest quest) => Ask(new ClaimTaskRewardMessage(quest.Id), _ =>
    {
        AskQuietly(new GetTaskMessage(), ShowWeek);
        CoreUI.Show<RewardObtainedUI>(page => (page.Item, page.Num) = (quest.Item, quest.Num));
    });

    protected override void Enter(object? kept)
    {
        GetTasks();
        Ask(new GetAvailableChallengeMessage(), open => Ask(new GetCompleteChallengeMessage(), done =>
        {
            challenges = Quest.InOrder(QuestReader.Read(open.ChallengeList, done.ChallengeList));
            missionContent.UpdateData(challenges);
            ShowBadges();
        }));
    }

    protected override object? Leave()
    {
        (MainUI.Instance?.CurrentScreen as HomeUI)?.CheckQuestNotification();
        return null;
    }

    /// <summary>Challenges that a taken one has opened; they come on top if they are done already.</summary>
    void ShowNext(ResponseGetAvailableChallengeT open)
    {
        var known = challenges.Select(static quest => quest.Id).ToHashSet();
        var opened = QuestReader.Read(open.ChallengeList, null).Where(quest => !known.Contains(quest.Id));
        challenges = [.. opened.Concat(challenges).OrderByDescending(static quest => quest.CanClaim)];
        missionContent.UpdateData(challenges);
        ShowBadges();
    }

    void GetTasks() => Ask(new GetTaskMessage(), answer =>
    {
        tasks = Quest.InOrder(QuestReader.Read(answer.DailyTaskList));
        dailyContent.UpdateData(tasks);
        dailyResetTimer.StartCountDown(answer.DailyExpiredAt, static left =>
            Text("#ACHIEVEMENT_DAILYRESETTIMER", Text("#TIME_HOURS_MINUTES", (int)left.TotalHours, left.Minutes)));
        ShowWeek(answer);
    });

    void ShowWeek(ResponseGetTasksT answer)
    {
        week = QuestReader.ReadWeek(answer.MilestoneTaskList);
        weeklyReward.UpdateData(week);
        progressBar.SetProgress(week.LastOrDefault()?.Progress ?? 0);
        resetTime.Object.Parent!.ActiveSelf = answer.MilestoneExpiredAt != 0;
        if (answer.MilestoneExpiredAt != 0)
            resetTime.StartCountDown(answer.MilestoneExpiredAt,
                static left => Text("#MILESTONE_RESET_TIME", left.Days, left.Hours, left.Minutes));
        ShowBadges();
    }

    /// <summary>What was taken glides to its place at the end.</summary>
    List<Quest> Finish(Quest quest, List<Quest> quests, UIListHandler list, Action? then = null)
    {
        this.Play(UISoundType.Common_ClaimRewards);
        Quest[] others = [.. quests.Where(other => other != quest)];
        List<Quest> after = [.. others, quest with { CanClaim = false, Progress = Math.Max(quest.Progress, quest.Max) }];
        list.Glide<Quest>([.. others, quest], () =>
        {
            list.UpdateData(after);
            then?.Invoke();
        });
        return after;
    }

    void ShowBadges()
    {
        dailyNotification.Show(tasks.Count(static quest => quest.CanClaim) + week.Count(static quest => quest.CanClaim));
        missionNotification.Show(challenges.Count(static quest => quest.CanClaim));
    }
}

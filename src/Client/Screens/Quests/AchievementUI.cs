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
    [Child] readonly Label resetTime = null!;
    [Child] readonly Label dailyResetTimer = null!;
    [Child] readonly CountBadge dailyNotification = null!;
    [Child] readonly CountBadge missionNotification = null!;
    List<Quest> tasks = [], challenges = [];
    List<WeeklyQuest> week = [];

    public void Claim(Quest quest)
    {
        if (tasks.Contains(quest))
            Take(new ClaimTaskRewardMessage(quest.Id), () =>
            {
                tasks = Finish(quest, tasks, dailyContent);
                ShowBadges();
            });
        else
            Take(new ClaimChallengeRewardMessage(quest.Id), () =>
            {
                challenges = Finish(quest, challenges, missionContent);
                ShowBadges();
            });
    }

    public void Claim(WeeklyQuest quest) => Take(new ClaimTaskRewardMessage(quest.Id), () =>
    {
        week = [.. week.Select(other => other == quest ? quest with { CanClaim = false } : other)];
        weeklyReward.UpdateData(week);
        ShowBadges();
        CoreUI.Show<RewardObtainedUI>(page => (page.Item, page.Num) = (quest.Item, quest.Num));
    });

    protected override void Enter(object? kept)
    {
        AskQuietly(new GetTaskMessage(), ShowTasks);
        AskQuietly(new GetAvailableChallengeMessage(), open => AskQuietly(new GetCompleteChallengeMessage(), done =>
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

    /// <summary>Who closes the page at once still hears if he doesn't get what he took.</summary>
    void Take<T>(Message<T> claim, Action then) where T : class
    {
        claim.OnResponse += _ => { if (IsShown) then(); };
        claim.Send();
    }

    void ShowTasks(ResponseGetTasksT answer)
    {
        tasks = Quest.InOrder(QuestReader.Read(answer.DailyTaskList));
        dailyContent.UpdateData(tasks);
        dailyResetTimer.Text = Text("#ACHIEVEMENT_DAILYRESETTIMER", TimeText.Until(answer.DailyExpiredAt));
        week = QuestReader.ReadWeek(answer.MilestoneTaskList);
        weeklyReward.UpdateData(week);
        progressBar.SetProgress(week.LastOrDefault()?.Progress ?? 0);
        resetTime.Object.Parent!.ActiveSelf = answer.MilestoneExpiredAt != 0;
        var left = ServerClock.Until(answer.MilestoneExpiredAt);
        resetTime.Text = Text("#MILESTONE_RESET_TIME", left.Days, left.Hours, left.Minutes);
        ShowBadges();
    }

    /// <summary>What was taken glides to its place at the end.</summary>
    List<Quest> Finish(Quest quest, List<Quest> quests, UIListHandler list)
    {
        this.Play(UISoundType.Common_ClaimRewards);
        Quest[] others = [.. quests.Where(other => other != quest)];
        List<Quest> after = [.. others, quest with { CanClaim = false, Progress = Math.Max(quest.Progress, quest.Max) }];
        list.Glide<Quest>([.. others, quest], () => list.UpdateData(after));
        return after;
    }

    void ShowBadges()
    {
        dailyNotification.Show(tasks.Count(static quest => quest.CanClaim) + week.Count(static quest => quest.CanClaim));
        missionNotification.Show(challenges.Count(static quest => quest.CanClaim));
    }
}

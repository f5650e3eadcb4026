using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.task;

namespace Vorsk.Client.Tests;

public sealed class QuestTests : IDisposable
{
    const int Unknown = 999;
    readonly PageFixture game = new();
    readonly List<TaskT> tasks =
        [Task(1, 3, 3), Task(2, 31, 40), Task(3, 24, 24, claimed: true), Task(4, 1, 1), Task(Unknown, 1, 1)];
    readonly List<ChallengeT> open = [new() { Id = 1, Progress = 5, ProgressMax = 10 },
        new() { Id = 2, Progress = 8, ProgressMax = 10 }, new() { Id = Unknown, ProgressMax = 1 }];
    readonly ManualClock clock = new();
    int weekly = 17;
    bool weekIsTaken, refuses;

    public QuestTests()
    {
        ServerClock.Instance.Source = clock;
        App.Tables.Set<Tamrel.Vorsk.GameData.Model.ChallengeMaster>([new() { Id = 1, Name = "#SHOP", Description = "#OK" },
            new() { Id = 2, Name = "#CLOSE", Description = "#CANCEL" }]);
        game.Server.On<GetTaskMessage>(_ => new ResponseGetTasksT
        {
            DailyTaskList = [.. tasks],
            MilestoneTaskList = [.. Enumerable.Range(1, 5).Select(i => new TaskT
            {
                TaskId = 100 + i,
                Progress = weekly,
                ProgressMax = i * 6,
                CanClaim = weekly >= i * 6 && !(i <= 2 || weekIsTaken),
            })],
            DailyExpiredAt = clock.Millis + 30 * 3600_000,
            MilestoneExpiredAt = clock.Millis + 183_845_000,
        });
        game.Server.On<ClaimTaskRewardMessage>(claim =>
        {
            if (refuses) return NETWORKCONSTANTS.ALREADY_CLAIMED;
            weekly += claim.Request.TaskId < 100 ? 1 : 0;
            weekIsTaken |= claim.Request.TaskId > 100;
            tasks.FindAll(task => task.TaskId == claim.Request.TaskId).ForEach(task => task.CanClaim = false);
            return new ResponseClaimTaskRewardT();
        });
        game.Server.On<GetAvailableChallengeMessage>(_ => new ResponseGetAvailableChallengeT { ChallengeList = open });
        game.Server.On<GetCompleteChallengeMessage>(_ => new ResponseGetCompletedChallengeT { ChallengeList = [] });
        CoreUI.Show<AchievementUI>();
        game.Wait(0.4f);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatCanBeTakenStandsFirstAndGlidesToTheEndOnceItIsTaken()
    {
        Assert.Equal(["Open a crate", "Win 3 missions", "Defeat 40 foes", "Use 24 energy"], Titles("DailyContent"));
        Assert.Equal(("2", "31 / 40"),
            (game.All<CountBadge>("DailyNotification")[0].GetInChildren<Label>()!.Text, game.Text("ProgressText", 2)));
        game.Press("ClaimBtn");
        game.Wait(0.6f);
        Assert.Equal(["Win 3 missions", "Defeat 40 foes", "Use 24 energy", "Open a crate"], Titles("DailyContent"));
    }

    /// <param name="isLate">The answer comes when the other tab is there already.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoLooksAtTheOtherTabMeanwhileCanTakeTheRestAfterwards(bool isLate)
    {
        game.Server.Holds = isLate;
        game.Press("ClaimBtn");
        game.Press("MissionTab");
        game.Server.LetGo();
        game.Wait(0.6f);
        game.Press("DailyTab");
        Assert.Equal(("Open a crate", true), (Titles("DailyContent")[^1], game.CanPress("ClaimBtn")));
    }

    [Fact]
    public void ARefusedClaimCanBeTriedAgainWhenThePageOpensAgain()
    {
        refuses = true;
        game.Press("ClaimBtn");
        game.Answer(0);
        refuses = false;
        Assert.False(game.CanPress("ClaimBtn"));
        // What else can be taken still can.
        game.Press("ClaimBtn", 1);
        game.Wait(0.6f);
        Assert.Equal(("Win 3 missions", false), (Titles("DailyContent")[^1], game.CanPress("ClaimBtn")));
        OpenAgain();
        game.Press("ClaimBtn");
        game.Wait(0.6f);
        Assert.Equal("Open a crate", Titles("DailyContent")[^1]);
    }

    [Fact]
    public void WhoClosesThePageAtOnceHearsOfARefusal()
    {
        (refuses, game.Server.Holds) = (true, true);
        game.Press("ClaimBtn");
        game.Escape();
        game.Wait(0.5f);
        game.Server.LetGo();
        Assert.NotNull(game.Box);
    }

    [Fact]
    public void OneRewardCanBeAskedForWhileAnotherOneIsOnItsWay()
    {
        game.Server.Holds = true;
        game.Press("ClaimBtn");
        game.Press("ClaimBtn", 1);
        game.Server.LetGo();
        game.Wait(0.6f);
        Assert.Equal(["Defeat 40 foes", "Use 24 energy", "Open a crate", "Win 3 missions"], Titles("DailyContent"));
        Assert.False(game.Sees("ClaimBtn"));
    }

    [Fact]
    public void ARewardOfTheWeekIsShownLarge()
    {
        game.Press("ClaimBtn");
        game.Wait(0.6f);
        Assert.False(game.Sees("CollectText"));
        OpenAgain();
        game.Press("Week24");
        Assert.False(game.Sees("RewardObtainedUI"));
        game.Press("Week18");
        game.Wait(0.5f);
        Assert.Contains("Diamonds", game.All<Label>("ItemName").Select(label => label.Text));
        game.Escape();
        Assert.Equal((false, true), (game.Sees("CollectText"), game.Sees("DailyContent")));
    }

    [Fact]
    public void ThePageTellsHowLongTasksLast() =>
        Assert.Equal(("New tasks in 30 h 0 m", "2 d 3 h 4 m left"), (game.Text("DailyResetTimer"), game.Text("ResetTime")));

    [Fact]
    public void ChallengesThatLackTheLeastComeFirst()
    {
        game.Press("MissionTab");
        Assert.Equal(["Close", "Shop"], Titles("MissionContent"));
        Assert.Equal("Cancel", game.Text("Description"));
    }

    [Fact]
    public void ATakenChallengeGoesToTheEnd()
    {
        open[1] = new() { Id = 2, Progress = 10, ProgressMax = 10, CanClaim = true };
        game.Server.On<ClaimChallengeRewardMessage>(static _ => new ResponseClaimChallengeRewardT());
        OpenAgain();
        game.Press("MissionTab");
        game.Press("ClaimBtn");
        game.Wait(0.6f);
        Assert.Equal(["Shop", "Close"], Titles("MissionContent"));
    }

    [Theory]
    [InlineData(0, new float[] { 0, 0, 0, 0, 0 }, 0)]
    [InlineData(5, new float[] { 1, 0, 0, 0, 0 }, 0)]
    [InlineData(6, new float[] { 1, 0, 0, 0, 0 }, 1)]
    [InlineData(7, new float[] { 1, 0.2f, 0, 0, 0 }, 1)]
    [InlineData(30, new float[] { 1, 1, 1, 1, 1 }, 5)]
    public void APieceOfTheWeekIsFullOnePointBeforeItsMark(int points, float[] pieces, int marks)
    {
        Assert.Equal(pieces, Enumerable.Range(0, 5).Select(i => WeeklyProgressBarElement.FillOf(i, points)));
        Assert.Equal(marks, Enumerable.Range(0, 5).Count(i => WeeklyProgressBarElement.IsReached(i, points)));
    }

    void OpenAgain()
    {
        CoreUI.Instance!.HideAllPages();
        CoreUI.Show<AchievementUI>();
        game.Wait(0.4f);
    }

    static TaskT Task(long id, int progress, int max, bool claimed = false) =>
        new() { TaskId = id, Progress = progress, ProgressMax = max, CanClaim = progress >= max && !claimed };

    List<string> Titles(string list) => [.. game.All<UIListHandler>(list)[0].ParentObject.Children.Where(row => row.ActiveSelf)
        .Select(row => row.Get<DailyQuestElement>()!.Entry.Title)];
}

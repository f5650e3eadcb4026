using System.Collections;

namespace Vorsk.Client.Tests;

public sealed class ThreadTasksTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly ThreadTasksFlow flow = new(withUI: true, "Loading");
    readonly List<Work> done = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void TwentyTasksRunAtOnceAndOthersFollowInTheirOrder()
    {
        List<Work> tasks = [.. Enumerable.Range(0, 45).Select(_ => new Work(done))];
        flow.AddTaskInfoList(tasks);
        flow.Start(game.Host);
        Assert.Equal(20, tasks.Count(task => task.Task is not null));

        tasks[3].Finish.Set();
        game.Until(() => done.Count == 1);
        Assert.Equal((null, true), (tasks[3].Task, tasks[20].Task is not null));
        tasks.ForEach(task => task.Finish.Set());
        game.Until(() => done.Count == 45);
        game.Frames(3);
        Assert.True(flow.IsFlowRunning);
        flow.AllTaskAdded();
        game.Frames(2);
        Assert.Equal((false, false), (flow.IsFlowRunning, flow.HasFailed));
    }

    /// <summary>Loading must neither wait for results that can't come nor take them for granted.</summary>
    [Theory]
    [InlineData("routine")]
    [InlineData("last step")]
    [InlineData("cancelled")]
    public void AFailedTaskEndsTheFlowAsFailed(string what)
    {
        var task = new Work(done) { Fault = what };
        var all = new FlowWithThreads(game.Host, "", "");
        all.AddThreadTaskInfoList([task]);
        all.Start(game.Host);
        if (what == "cancelled") task.Cancel();
        task.Finish.Set();
        game.Until(() => !all.IsFlowRunning);
        Assert.True(all.HasFailed);
        Assert.Empty(done);
    }

    [Fact]
    public void FlowsGoOneAfterTheOtherWhileTasksWork()
    {
        var task = new Work(done);
        var all = new FlowWithThreads(game.Host, "", "");
        all.AddThreadTaskInfoList([task]);
        string said = "";
        all.AddFlows([new(Say("first ")), new(Say("second "))]);
        all.Start(game.Host);
        game.Frames(4);
        Assert.Equal((true, "first second "), (all.IsFlowRunning, said));
        task.Finish.Set();
        game.Until(() => !all.IsFlowRunning);

        IEnumerator Say(string what)
        {
            yield return null;
            said += what;
        }
    }

    [Fact]
    public void AKilledFlowCancelsItsTasks()
    {
        var task = new Work(done);
        flow.AddTaskInfo(task);
        flow.Start(game.Host);
        flow.Kill();
        game.Until(() => task.Task!.State > WorkerState.Running);
        game.Frames(2);
        Assert.Equal((WorkerState.Cancelled, 0), (task.Task!.State, done.Count));
    }

    sealed class Work(List<Work> done) : ThreadTaskInfo
    {
        public ManualResetEventSlim Finish { get; } = new();
        public string? Fault { get; init; }

        protected override IEnumerator TaskMain
        {
            get
            {
                while (!Finish.IsSet) yield return null;
                if (Fault == "routine") throw new InvalidOperationException("The work fails.");
            }
        }

        public override void OnDone()
        {
            if (Fault is not null) throw new InvalidOperationException("The last step fails.");
            done.Add(this);
        }
    }
}

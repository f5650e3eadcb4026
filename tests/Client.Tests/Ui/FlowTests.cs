using System.Collections;

namespace Vorsk.Client.Tests;

public sealed class FlowTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFlowRunsFromItsFirstStepToItsEndAndWaitsWhilePaused()
    {
        var flow = new Flow(Steps("a", 3));
        Assert.False(flow.IsFlowRunning);
        flow.Start(game.Host);
        Assert.True(flow.IsFlowRunning);
        flow.Pause();
        game.Frames(5);
        Assert.Equal((true, null, "a1"), (flow.IsFlowRunning, flow.Current, Calls()));
        flow.Resume();
        game.Frames(3);
        Assert.Equal((false, "a1 a2 a3"), (flow.IsFlowRunning, Calls()));
    }

    [Fact]
    public void AKilledFlowEndsAtOnceForOthersButSparesWhatItWaitsFor()
    {
        var flow = new Flow(Outer());
        flow.Start(game.Host);
        flow.Kill();
        Assert.Equal((false, "inner1 cleaned"), (flow.IsFlowRunning, Calls()));
        game.Frames(3);
        Assert.Equal("inner1 cleaned inner2", Calls());

        IEnumerator Outer()
        {
            try { yield return Steps("inner", 2); }
            finally { calls.Add("cleaned"); }
            calls.Add("never");
        }
    }

    /// <summary>It makes no difference whether its own routine fails or one that it waits for.</summary>
    [Theory]
    [InlineData(false, true, 1)]
    [InlineData(false, false, 0)]
    [InlineData(true, true, 0)]
    [InlineData(true, false, 0)]
    public void AFailureIsToldAndEndsTheFlow(bool nested, bool goesOn, int moreFrames)
    {
        var flow = new Flow(nested ? Waiting() : Broken()) { WillContinueOnExceptions = goesOn };
        flow.OnException += failure => calls.Add(failure.Message);
        game.Host.Run(After(flow));
        game.Frame();
        Assert.Equal("broken", calls[0]);
        game.Frames(moreFrames);
        Assert.Equal((false, "broken after"), (flow.IsFlowRunning, Calls()));

        IEnumerator Waiting()
        {
            yield return Broken();
            calls.Add("never");
        }
    }

    [Fact]
    public void AFlowThatOutlivedItsHostCanGoOnWithAnother()
    {
        var flow = new Flow(Steps("a", 3));
        flow.Start(new SceneObject("Other").Add<FlowPool>());
        game.Scene.Find("Other")!.DestroyNow();
        Assert.False(flow.IsFlowRunning);
        flow.Start(game.Host);
        Assert.Equal((true, "a1 a2"), (flow.IsFlowRunning, Calls()));
    }

    [Fact]
    public void ASequenceLosesNoFrameAndLeavesOutWhatFails()
    {
        var sequence = new SequentialFlow();
        sequence.OnException += failure => calls.Add(failure.Message);
        sequence.Add(Steps("a", 0));
        sequence.Add(Steps("b", 1));
        sequence.Add(Broken());
        sequence.Add(Steps("c", 1));
        sequence.Start(game.Host);
        Assert.Equal("b1", Calls());
        game.Frames(2);
        Assert.Equal("b1 broken", Calls());
        game.Frames(2);
        Assert.Equal((false, "b1 broken c1"), (sequence.IsFlowRunning, Calls()));
    }

    [Fact]
    public void ASequenceGoesOnWhenWhatAFlowWaitedForHasFailed()
    {
        var sequence = new SequentialFlow();
        sequence.OnException += failure => calls.Add(failure.Message);
        sequence.Add(Once(Broken()));
        sequence.Add(Steps("a", 1));
        game.Host.Run(After(sequence));
        game.Frames(2);
        Assert.Equal("broken a1 after", Calls());
    }

    [Theory]
    [InlineData(false, "new1 a1 a2 b1")]
    [InlineData(true, "a1 a2 new1 b1")]
    public void WhatIsAddedToTheHeadRunsNext(bool begun, string order)
    {
        var sequence = new SequentialFlow();
        sequence.Add(Steps("a", 2));
        if (begun) sequence.Start(game.Host);
        sequence.AddToHead(Steps("new", 1));
        sequence.Add(Steps("b", 1));
        if (!begun) sequence.Start(game.Host);
        game.Frames(6);
        Assert.Equal(order, Calls());
    }

    [Fact]
    public void ASequenceWaitsAsItsPresentFlowDoes()
    {
        var sequence = new SequentialFlow();
        sequence.Add(Once(Wait.Seconds(0.35f)));
        sequence.Add(new DelayFlow(0.25f));
        sequence.Add(new DelayFlow(0));
        sequence.Add(Steps("a", 1));
        sequence.Start(game.Host);
        game.Frames(6);
        Assert.Equal("", Calls());
        game.Frame();
        Assert.Equal("a1", Calls());
    }

    [Fact]
    public void AGroupEndsWithItsLastFlowWhoeverRunsIt()
    {
        var group = new ParallelFlow();
        group.OnException += failure => calls.Add(failure.Message);
        group.Add(new Flow(Once(Wait.Seconds(0.25f))));
        group.Add(Broken(frames: 0));
        group.Add(Steps("a", 2));
        game.Host.Run(After(group));
        Assert.Equal("broken a1", Calls());
        game.Frames(2);
        Assert.Equal("broken a1 a2", Calls());
        game.Frames(2);
        Assert.Equal("broken a1 a2 after", Calls());
    }

    [Fact]
    public void InLockStepEveryFlowMakesOneStepPerFrame()
    {
        var group = new ParallelFlow(sameYieldReturn: true);
        group.Add(Steps("a", 3, Wait.Seconds(9)));
        group.Add(Steps("b", 1));
        group.Start(game.Host);
        game.Frame();
        Assert.Equal("a1 b1 a2", Calls());
        group.Pause();
        game.Frame();
        group.Resume();
        group.Kill();
        game.Frames(2);
        Assert.Equal((false, 0, "a1 b1 a2"), (group.IsFlowRunning, group.Count, Calls()));
    }

    [Fact]
    public void APoolHoldsFlowsUntilTheyHaveEnded()
    {
        var flow = new Flow(Steps("a", 4));
        flow.Start(game.Host);
        game.Host.Add(flow);
        game.Frame();
        game.Host.Pause();
        game.Frame();
        Assert.Equal("a1 a2", Calls());
        game.Host.Resume();
        game.Frames(4);
        game.Host.Pause();
        Assert.False(flow.IsPaused);
    }

    string Calls() => string.Join(' ', calls);

    IEnumerator Steps(string name, int count, object? wait = null)
    {
        for (int i = 1; i <= count; i++)
        {
            calls.Add(name + i);
            yield return wait;
        }
    }

    static IEnumerator Once(object? wait) { yield return wait; }

    static IEnumerator Broken(int frames = 1)
    {
        for (int i = 0; i < frames; i++) yield return null;
        throw new InvalidOperationException("broken");
    }

    IEnumerator After(Flow flow)
    {
        yield return flow;
        calls.Add("after");
    }
}

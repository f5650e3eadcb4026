namespace Vorsk.Client.Tests;

public sealed class ObjectivePanelTests
{
    readonly ObjectivePanel panel = new();

    [Fact]
    public void TheFirstTwoObjectivesAreListedAndReachedOnesMakeRoom()
    {
        foreach (uint key in (uint[])[7, 3, 5]) panel.AddUIData(key, $"{key}", true, false, default);
        panel.AddUIData(9, "counts backwards", false, false, default);
        Play(0.1f);
        Assert.Equal(["7", "3"], Listed());

        panel.UpdateTriggeredState(7, true);
        Play(1);
        Assert.True(panel.Shown[0].IsTicked);
        Play(2.5f);
        Assert.Equal(["3", "5"], Listed());
        Assert.Equal(0, panel.Alpha);
    }

    [Fact]
    public void OneThatWaitsForItsTurnIsListedOnceItIsAsked()
    {
        panel.AddUIData(1, "later", true, true, default);
        Play(0.1f);
        Assert.Empty(panel.Shown);
        panel.UpdateTriggeredState(1, false);
        Play(0.1f);
        Assert.Single(panel.Shown);
    }

    [Fact]
    public void TheListOpensForAWhileWhenItIsAskedFor()
    {
        panel.AddUIData(1, "one", true, false, default);
        panel.OnClicked();
        Play(1);
        Assert.Equal((1, true), (panel.Alpha, panel.IsOpen));
        panel.OnClicked();
        Play(0.5f);
        Assert.Equal(0, panel.Alpha);
        panel.OnClicked();
        Play(6);
        Assert.Equal(0, panel.Alpha);
    }

    [Fact]
    public void ItWaitsForEverythingThatFliesToIt()
    {
        panel.AddUIData(1, "one", true, false, default);
        panel.OpenObjectivePermanently();
        Play(10, hasAllArrived: false);
        Assert.Equal(1, panel.Alpha);
        Play(6);
        Assert.Equal(0, panel.Alpha);
    }

    [Fact]
    public void WhatComesNextCanWaitUntilThePlayerHasSeenWhatHeReached()
    {
        panel.AddUIData(1, "one", true, false, default);
        panel.UpdateTriggeredState(1, true);
        Play(1);
        var next = Array.Empty<int>().GetEnumerator();
        var wait = panel.WaitForObjectiveAnimation(next);
        Assert.Equal((true, null), (wait.MoveNext(), wait.Current));
        Play(2);
        Assert.Equal((true, next), (wait.MoveNext(), wait.Current));
        Assert.False(wait.MoveNext());
    }

    string[] Listed() => [.. panel.Shown.Select(item => item.Description)];

    void Play(float seconds, bool hasAllArrived = true)
    {
        for (float left = seconds; left > 0; left -= 0.05f) panel.Advance(0.05f, hasAllArrived);
    }
}

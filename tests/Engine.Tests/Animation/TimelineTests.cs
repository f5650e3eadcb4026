namespace Vorsk.Engine.Tests;

public sealed class TimelineTests : IDisposable
{
    readonly Scene scene = new();
    readonly TemplateFolder folder = new();
    readonly Timeline timeline;

    public TimelineTests() => timeline = folder.Write("Cut.xml", """
        <Timeline auto="no">
          <Lamp id="Lamp" power="0" active="no">
            <Clip name="Glow" length="2"><Track field="power" keys="0 0; 2 8"/></Clip>
          </Lamp>
          <TimelineTrack name="Light" of="Lamp">
            <ActivationClip at="1" length="3"/>
            <MotionClip clip="Glow" at="1" length="2"/>
          </TimelineTrack>
        </Timeline>
        """).Templates.Create("Cut").Get<Timeline>()!;

    public void Dispose() => folder.Dispose();

    Lamp Lamp => timeline.Object.Find("Lamp")!.Get<Lamp>()!;

    [Fact]
    public void ClipsRunInTheirTime()
    {
        int finished = 0;
        timeline.Finished += () => finished++;
        timeline.Play();
        var seen = new List<(bool, float)>();
        for (int i = 0; i < 18; i++)
        {
            scene.Frame(0.25f);
            if (i % 4 == 2) seen.Add((Lamp.Object.ActiveSelf, Lamp.Power));
        }
        Assert.Equal([(false, 0), (true, 2), (true, 6), (true, 7)], seen);
        Assert.Equal((1, 4f, false), (finished, timeline.Time, timeline.Begun));
        Assert.False(Lamp.Object.ActiveSelf);
    }

    [Fact]
    public void ItShowsATimeAtOnceAndPausesWhereItIs()
    {
        timeline.Start = 2;
        timeline.Play();
        timeline.Evaluate();
        Assert.Equal(4, Lamp.Power);

        scene.Frame(0.5f);
        timeline.Pause();
        scene.Frame(0.5f);
        Assert.Equal((2 + 1 / 3f, true), (timeline.Time, timeline.Begun));

        timeline.Track("Light")!.Bound!.DestroyNow();
        timeline.Play();
        scene.Frame(0.5f);
        timeline.Stop();
        Assert.Equal(0, timeline.Time);
    }

    [Fact]
    public void WhatBeginsAnewIsNotUndoneByWhatEnds()
    {
        timeline.Loop = true;
        timeline.Track("Light")!.Clips = [new ActivationClip { Length = 1 }, new ActivationClip { At = 3, Length = 1 }];
        timeline.Play();
        const int perSecond = 4;
        for (int i = 0; i <= 4 * perSecond; i++) scene.Frame(1f / perSecond);
        Assert.True(Lamp.Object.ActiveSelf);
    }
}

namespace Vorsk.Engine.Tests;

public class TweenTests
{
    readonly Scene scene = new();
    readonly SceneObject target = new("target");
    readonly List<float> values = [];

    [Fact]
    public void GoesFromStartToEndAndTellsWhenItIsDone()
    {
        int done = 0;
        target.Tween(2, 4, 1, values.Add).With(Ease.InQuad).After(0.1f).OnStart(() => values.Add(-1)).OnDone(() => done++);
        foreach (float seconds in (float[])[0.05f, 0.1f, 0.25f, 0.25f, 0.3f, 0.3f]) scene.Frame(seconds);

        Assert.Equal([-1, 2 + 2 * 0f, 2.125f, 2.5f, 3.28f, 4], values, (a, b) => MathF.Abs(a - b) < 1e-3f);
        Assert.Equal(1, done);
        Assert.False(target.IsTweening());
    }

    [Fact]
    public void EndsWithItsTarget()
    {
        int calls = 0;
        target.Tween(0, 1, 1, values.Add);
        target.Add<Recorder>().Every(0.1f, () => calls++, first: 0);
        scene.Frame(0.1f);
        Assert.True(target.IsTweening());
        target.Destroy();
        scene.Frame(0.1f);
        scene.Frame(0.1f);
        Assert.Equal((2, 2), (values.Count, calls));
    }

    [Fact]
    public void RepeatedCallsKeepTheirBeat()
    {
        int calls = 0;
        var host = target.Add<Recorder>();
        var beat = host.Every(0.3f, () => calls++, first: 0);
        for (int i = 0; i < 10; i++) scene.Frame(0.1f);
        Assert.Equal(4, calls);
        Assert.False(target.IsTweening());
        beat.Stop();
        scene.Frame(0.3f);
        Assert.Equal(4, calls);
    }

    [Fact]
    public void EveryEaseGoesFromZeroToItsEndWithoutJumps()
    {
        foreach (var ease in Enum.GetValues<Ease>().Except([Ease.Hold]))
        {
            float before = ease.At(0);
            Assert.Equal(0, before);
            for (int i = 1; i <= 1000; i++)
            {
                float now = ease.At(i / 1000f);
                Assert.True(MathF.Abs(now - before) < 0.06f, $"{ease} jumps from {before} to {now} at {i / 1000f}");
                before = now;
            }
            Assert.Equal(ease is Ease.Punch or Ease.Shake ? 0 : 1, before);
        }
    }

    [Theory]
    [InlineData("0 0; 2 1", 1, 0.5f)]
    [InlineData("0 0; 1 1; 2 0", 1.5f, 0.5f)]
    [InlineData("0 0 0 0; 1 1 0 0", 0.25f, 0.15625f)]
    [InlineData("1 3; 2 5", 0, 3)]
    [InlineData("1 3; 2 5", 9, 5)]
    [InlineData("", 1, 0)]
    public void CurvesGoThroughTheirKeys(string keys, float time, float value) =>
        Assert.Equal(value, Curve.Parse(keys).At(time), 5);
}

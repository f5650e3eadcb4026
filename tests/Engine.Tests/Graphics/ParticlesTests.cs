namespace Vorsk.Engine.Tests;

public sealed class ParticlesTests : IDisposable
{
    readonly Scene scene = new();

    [Fact]
    public void ABurstEndsByItselfAndAStreamWhenItIsStopped()
    {
        var burst = Make(p => (p.Burst, p.Duration) = (5, 0.1f));
        var stream = Make(p => (p.Rate, p.Loop) = (10, true));
        Pass(2);
        Assert.False(burst.Playing);
        Assert.True(stream.Playing);
        stream.Stop();
        Assert.True(stream.Playing, "those in the air end in their own time");
        Pass(2);
        Assert.False(stream.Playing);
    }

    [Fact]
    public void WhatIsSaidToOneHoldsForItsChildren()
    {
        var parent = Make(p => p.Auto = false);
        var child = new SceneObject("Child", parent.Object).Add<Particles>(p => (p.Auto, p.Burst, p.Duration) = (false, 3, 0.1f));
        Assert.False(parent.Playing);
        parent.Play();
        Pass(0.5f);
        Assert.True(child.Playing);
        parent.Pause();
        Pass(5);
        Assert.True(child.Playing, "a pause holds them in the air");
        parent.Clear();
        parent.Stop();
        Assert.False(child.Playing);
        child.Emit(1);
        Assert.True(parent.Playing);
    }

    public void Dispose() => scene.Dispose();

    static Particles Make(Action<Particles> setUp) => new SceneObject("Particles").Add(setUp);

    void Pass(float seconds)
    {
        for (float at = 0; at < seconds; at += 0.1f) scene.Frame(0.1f);
    }
}

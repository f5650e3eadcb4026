namespace Vorsk.Client;

/// <summary>Slows the game down for the last blow.</summary>
public sealed class SlowMoManager : Asset
{
    public TweenTimeScale VictorySlowMo { get; set; } = new() { TimeScale = 1 };
    public TweenTimeScale VictorySlowMoRecover { get; set; } = new() { TimeScale = 1 };

    /// <summary>Seconds for which the game stays slow.</summary>
    public float RecoverDelay { get; set; }

    /// <param name="host">The slow motion ends with it.</param>
    public void PlayVictorySlowMo(SceneObject host) => ActivateSlowMo(host, VictorySlowMo)
        .OnDone(() => ActivateSlowMo(host, VictorySlowMoRecover).After(RecoverDelay));

    static Tween ActivateSlowMo(SceneObject host, TweenTimeScale change)
    {
        var clock = host.Scene.Clock;
        return host.Tween(0, 1, change.Duration, Follow(clock, change)).With(change.Type).Unscaled();
    }

    static Action<float> Follow(Clock clock, TweenTimeScale change)
    {
        float? from = null;
        return share => clock.Scale = float.Lerp(from ??= clock.Scale, change.TimeScale, share);
    }
}

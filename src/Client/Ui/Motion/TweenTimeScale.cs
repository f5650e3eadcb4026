namespace Vorsk.Client;

/// <summary>A change of the speed of time.</summary>
[Authored]
public sealed class TweenTimeScale
{
    /// <summary>Seconds.</summary>
    public float Duration { get; set; }

    /// <summary>The scale to reach.</summary>
    public float TimeScale { get; set; }
    public Ease Type { get; set; }
}

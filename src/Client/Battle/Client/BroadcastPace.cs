namespace Vorsk.Client;

/// <summary>
/// How fast the broadcasts of a relay come, measured from the first one on. Bunches and gaps must not make a battle race or stand
/// still, so the pace stays near the nominal one.
/// </summary>
public sealed class BroadcastPace
{
    /// <summary>The client can still slow down or hurry enough to make up for a pace that is wrong by so much.</summary>
    const float Fastest = 0.95f, Slowest = 1.5f;

    readonly float nominalStep;
    (uint Tag, double At)? first;

    public BroadcastPace(float nominalStep) => AverageStep = this.nominalStep = nominalStep;

    /// <summary>Seconds for each step.</summary>
    public float AverageStep { get; private set; }

    /// <param name="now">Seconds of a clock that never jumps.</param>
    public void Add(uint tag, double now)
    {
        if (tag == 0) return;
        var (since, began) = first ??= (tag, now);
        if (tag > since) AverageStep =
            Math.Clamp((float)((now - began) / (tag - since)), nominalStep * Fastest, nominalStep * Slowest);
    }
}

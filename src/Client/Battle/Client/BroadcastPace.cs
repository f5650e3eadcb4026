namespace Vorsk.Client;

/// <summary>
/// How fast the broadcasts of a relay have come lately. Bunches and gaps must not make a battle race or stand still, so the pace
/// stays near the nominal one.
/// </summary>
public sealed class BroadcastPace
{
    /// <summary>The client can still slow down or hurry enough to make up for a pace that is wrong by so much.</summary>
    const float Fastest = 0.95f, Slowest = 1.5f;

    /// <summary>So many broadcasts even out bunches, and soon forget that the relay stood still.</summary>
    const int Measured = 200;

    readonly float nominalStep;
    readonly Queue<(uint Tag, double At)> recent = [];

    public BroadcastPace(float nominalStep) => AverageStep = this.nominalStep = nominalStep;

    /// <summary>Seconds for each step.</summary>
    public float AverageStep { get; private set; }

    /// <param name="now">Seconds of a clock that never jumps.</param>
    public void Add(uint tag, double now)
    {
        if (tag == 0) return;
        recent.Enqueue((tag, now));
        if (recent.Count > Measured) recent.Dequeue();
        var (since, began) = recent.Peek();
        if (tag > since) AverageStep =
            Math.Clamp((float)((now - began) / (tag - since)), nominalStep * Fastest, nominalStep * Slowest);
    }
}

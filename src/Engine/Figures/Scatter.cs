namespace Vorsk.Engine;

/// <summary>
/// Random numbers that come out the same for the same seed, on every machine: scenery must not change overnight.
/// </summary>
public sealed class Scatter(int seed)
{
    uint state = (uint)seed;

    /// <summary>At least 0, less than 1.</summary>
    public float Next()
    {
        unchecked
        {
            state += 0x6D2B79F5;
            uint mixed = (state ^ (state >> 15)) * (1 | state);
            mixed = (mixed + (mixed ^ (mixed >> 7)) * (61 | mixed)) ^ mixed;
            return (mixed ^ (mixed >> 14)) / 4294967296f;
        }
    }

    public float Between(float low, float high) => low + (high - low) * Next();
}

namespace KelGameLogic;

/// <summary>
/// The random numbers of one step. They follow from the step's number alone, so that a step computed again
/// draws the same ones. Every draw counts, also when its result is not used.
/// </summary>
public struct StepRandom
{
    const uint Modulus = int.MaxValue;

    uint seed;

    public StepRandom(uint step) => seed = unchecked(step + Modulus);

    /// <summary>From 0 to 2147483646.</summary>
    public int Next()
    {
        seed = unchecked(seed * 134775813 + 1) % Modulus;
        return (int)seed;
    }

    /// <summary>From 0 to below <paramref name="max"/>.</summary>
    public int Next(int max) => Next() % max;

    /// <summary>From <paramref name="min"/> to below <paramref name="max"/>; equal bounds answer without drawing.</summary>
    public int Next(int min, int max) => min == max ? max : min + Next() % (max - min);

    /// <summary>The same between the whole parts of two numbers.</summary>
    public FInt Next(FInt min, FInt max) => Next(min.ToInt(), max.ToInt());
}

namespace KelGameLogic;

/// <summary>
/// Limits damage that counts in percent of a target's hit points: the stronger the attack, the more gets through.
/// The steps stand in ascending order; nothing beyond the last one gets through.
/// </summary>
[Shared]
public sealed class PercentDamageCapBalanceData
{
    [StorageKey("cap_balance_data_list")] public DamageCapStep[] Steps { get; init; } = [];

    /// <param name="attack">The base of the thresholds.</param>
    public uint CapDamage(FInt attack, uint damage)
    {
        if (Steps.Length == 0) return damage;
        uint passed = Threshold(0);
        if (damage < passed) return damage;
        for (int i = 1; i < Steps.Length; i++)
        {
            uint end = Threshold(i);
            uint share = ((FInt)(Math.Min(end, damage) - passed) * Steps[i].Rate).ToUInt();
            passed += share;
            if (end >= damage) return passed;
        }
        return passed;

        uint Threshold(int step) => (Steps[step].Threshold * attack).ToUInt();
    }
}

/// <summary>Damage up to a share of the attack, and how much of it gets through.</summary>
[Shared]
public sealed class DamageCapStep
{
    [StorageKey("threshold")] public FInt Threshold { get; init; }
    [StorageKey("rate")] public FInt Rate { get; init; }
}

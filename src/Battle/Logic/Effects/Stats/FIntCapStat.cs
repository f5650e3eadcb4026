namespace KelGameLogic;

/// <summary>An upper bound: the lowest one holds, also when it comes in the middle of a step.</summary>
public sealed partial class FIntCapStat : FIntStat
{
    protected override bool KeepsReading => false;

    protected override FInt Combine(ReadOnlySpan<EffectInstance> active)
    {
        var cap = BaseValue;
        foreach (var effect in active) cap = FInt.Min(cap, ((ValueEffectInstance)effect).Modifier);
        return cap;
    }
}

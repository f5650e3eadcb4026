namespace KelGameLogic;

public partial class FIntStat : Stat<FInt>
{
    /// <summary>The factors are multiplied with each other first: each product is truncated.</summary>
    protected override FInt Combine(ReadOnlySpan<EffectInstance> active)
    {
        FInt factor = FInt.One, bonus = FInt.Zero;
        foreach (var item in active)
        {
            var effect = (ValueEffectInstance)item;
            bonus += effect.BonusValue;
            factor *= effect.Modifier;
        }
        return factor * BaseValue + bonus;
    }
}

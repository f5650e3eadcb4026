namespace KelGameLogic;

/// <summary>An effect that changes a stat.</summary>
public abstract partial class ValueEffectInstance : EffectInstance
{
    [Dump("Modifier")] public FInt Modifier { get; protected set; } = FInt.One;
    [Dump("BonusValue")] public FInt BonusValue { get; protected set; }

    public StatChange Change
    {
        get => new(Modifier, BonusValue);
        protected set => (Modifier, BonusValue) = value;
    }
}

/// <summary>What an effect does to a stat: multiplies it, and adds to the result.</summary>
public readonly record struct StatChange(FInt Factor, FInt Bonus)
{
    public static StatChange None => By(FInt.One);

    public static StatChange By(FInt factor) => new(factor, FInt.Zero);

    public static StatChange Adding(FInt bonus) => new(FInt.One, bonus);

    /// <param name="percent">100 leaves the stat unchanged.</param>
    public static StatChange ByPercent(uint percent) => By((FInt)percent / 100);
}

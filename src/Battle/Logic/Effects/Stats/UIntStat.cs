namespace KelGameLogic;

/// <summary>A whole number that effects change.</summary>
public sealed partial class UIntStat : Stat<uint>
{
    /// <summary>A result of 0 reads as 1.</summary>
    [Dump] bool nonZero;

    /// <summary>A fraction is dropped instead of rounded up.</summary>
    [Dump] bool floorValue;

    public void Init(uint baseValue, bool nonZero, bool floorValue)
    {
        Init(baseValue);
        this.nonZero = nonZero;
        this.floorValue = floorValue;
    }

    protected override uint Combine(ReadOnlySpan<EffectInstance> active)
    {
        FInt factor = FInt.One, bonus = FInt.Zero;
        foreach (var item in active)
        {
            var effect = (ValueEffectInstance)item;
            bonus += effect.BonusValue;
            factor *= effect.Modifier;
        }
        FInt value = BaseValue * factor + bonus;
        uint whole = floorValue ? value.ToUInt() : FInt.CeilToUInt(value);
        return nonZero ? Math.Max(1, whole) : whole;
    }
}

namespace KelGameLogic;

/// <summary>An effect that changes a stat: by a factor and by an added value.</summary>
public abstract partial class ValueEffectInstance : EffectInstance
{
    [Dump("Modifier")] public FInt Modifier { get; protected set; } = FInt.One;
    [Dump("BonusValue")] public FInt BonusValue { get; protected set; }
}

namespace KelGameLogic;

/// <summary>Gives HP once.</summary>
public sealed class HealEffectData : SkillEffectData<HealEffect>
{
    public HealEffectData() => (IsBuff, AllowDuplicate) = (true, true);

    /// <summary>The values are percent of the maximum HP.</summary>
    [StorageKey("percent_heal")] public bool IsPercent { get; init; }

    [StorageKey("heal_fint_lvl_values")] public SkillProgressionData<FInt>? ValueByLevel { get; init; }

    public uint GetAmount(UnitState unit, int levelIndex)
    {
        var value = ValueByLevel.At(levelIndex, FInt.Zero);
        return (IsPercent ? value * unit.Stats.MaxHP / 100 : value).ToUInt();
    }

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type == DescriptionVariableType.HealAmount
        ? DescriptionText.RoundToHalf(ValueByLevel.At(levelIndex, FInt.Zero)) + (IsPercent ? "%" : "")
        : null;
}

public sealed partial class HealEffect : EffectInstance
{
    [Dump("healAmount")] uint amount;

    public override uint Amount => amount;

    public override void Next(GameState state)
    {
        Ended = true;
        if (state.Tag != StartStep) return;
        var unit = Bearer(state);
        amount = ((HealEffectData)Data).GetAmount(unit, Context.LevelIndex);
        unit.Heal(amount);
    }
}

namespace KelGameLogic;

/// <summary>A unit acts faster or slower.</summary>
public sealed class AttackSpeedModifierEffectData : SpeedModifierEffectData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.ActionSpeedModifier;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToOneOrMoreSteps(GetMilliseconds(levelIndex));

    /// <summary>The bonus counts in percent.</summary>
    public override StatChange GetChange(GameState state, StatEffect effect)
    {
        int level = effect.Context.LevelIndex;
        return new((FInt)GetPercentage(level) / 100, (FInt)GetBonus(level) / 100);
    }

    /// <summary>In its last step the effect still speeds its unit up by 1. All peers do so.</summary>
    public override StatChange GetLastChange(StatEffect effect) => StatChange.Adding(FInt.One);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type is DescriptionVariableType.Speed or DescriptionVariableType.Percent
            ? DescriptionText.Percent((long)GetPercentage(levelIndex) + GetBonus(levelIndex))
            : base.Describe(type, levelIndex);
}

namespace KelGameLogic;

/// <summary>A unit walks faster or slower. A unit takes one such change at a time.</summary>
public class MoveSpeedModifierEffectData : SpeedModifierEffectData
{
    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.MoveSpeedModifier;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToSteps(GetMilliseconds(levelIndex));

    protected override bool Affects(UnitState unit, int levelIndex) =>
        !unit.IsMoveSpeedModified && base.Affects(unit, levelIndex);

    /// <summary>The bonus counts whole: 1 adds the unit's own speed once more.</summary>
    public override StatChange GetChange(GameState state, StatEffect effect)
    {
        int level = effect.Context.LevelIndex;
        return new((FInt)GetPercentage(level) / 100, GetBonus(level));
    }

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type == DescriptionVariableType.Speed
        ? DescriptionText.PercentChange((long)GetPercentage(levelIndex) + GetBonus(levelIndex))
        : base.Describe(type, levelIndex);
}

namespace KelGameLogic;

/// <summary>A hero that stands still while its level is introduced.</summary>
public sealed partial class HeroIntroState : EntityStateInstance<HeroEntity>
{
    [Dump("LevelData")] LevelData level = null!;
    [Dump("DurationInTag")] uint duration;

    public HeroIntroState() => Type = ObjectStateType.INTRODUCTION;

    public void Init(uint startStep, HeroEntity hero, LevelData introduced)
    {
        Init(startStep, hero);
        level = introduced;
        duration = introduced.PreparationSteps - 1;
    }

    public override StateInstance? Next(GameState state)
    {
        var hero = state.Find<HeroState>(Owner.Id)!;
        hero.Hp.CurrentDOT = hero.Hp.CurrentHOT = 0;
        if (StartStep + duration >= state.Tag + 1) return this;
        if (state.Mission.Level.HeroStartPosition(state.Logic.Heroes.IndexOf(Owner)) is { } place) hero.JumpTo(place);
        return hero.Hp.CurrentHP == 0 ? CreateDefeat(state) : Owner.CreateDefaultState(state);
    }

    /// <summary>Not even its death could cut the introduction short.</summary>
    HeroContinueState CreateDefeat(GameState state)
    {
        var defeat = state.Pool.Take<HeroContinueState>();
        defeat.Init(state.Tag + 1, Owner);
        return defeat;
    }
}

namespace KelGameLogic;

/// <summary>The way from one level to the next.</summary>
public sealed partial class LevelTransitionState : EntityStateInstance<MissionEntity>
{
    public LevelTransitionState() => Type = ObjectStateType.STAGE_TRANSITION;

    public override StateInstance? Next(GameState state)
    {
        var level = state.Mission.Level;
        bool isOver = StartStep + level.TransitDelaySteps < state.Tag + 1;
        foreach (var entity in state.Logic.Heroes)
        {
            if (state.Find<HeroState>(entity.Id) is not { IsDead: false } hero) continue;
            var destination = level.HeroStartPosition(0) ?? hero.Position.End;
            if (isOver) hero.JumpTo(destination, FVector.Up);
            else if (state.Tag == StartStep && !hero.IsUnselected) Carry(hero, destination, level, state);
        }
        if (!isOver) return this;

        state.Mission.GoToNextLevel();
        var intro = state.Pool.Take<LevelIntroState>();
        intro.Init(state.Tag + 1, Owner);
        return intro;
    }

    static void Carry(HeroState hero, FVector destination, LevelData level, GameState state)
    {
        var way = state.Pool.Take<HeroStageTransitionState>();
        way.Init(state.Tag + 1, hero.Entity, level, destination);
        hero.OfferNext(way, state);
    }
}

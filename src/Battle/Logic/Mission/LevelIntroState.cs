namespace KelGameLogic;

/// <summary>The beginning of a level: the heroes take their places while the script already runs.</summary>
public sealed partial class LevelIntroState : EntityStateInstance<MissionEntity>
{
    public LevelIntroState() => Type = ObjectStateType.INTRODUCTION;

    public override StateInstance? Next(GameState state)
    {
        var mission = state.Mission;
        mission.Ai.RunAI(state);
        if (state.Tag == StartStep) PlaceHeroes(state, mission.Level);
        if (state.Tag + 1 < StartStep + mission.Level.PreparationSteps) return this;
        mission.StartClock(state.Tag + 1);
        return Owner.CreateDefaultState(state);
    }

    static void PlaceHeroes(GameState state, LevelData level)
    {
        var heroes = state.Logic.Heroes;
        for (int i = 0; i < heroes.Count; i++)
        {
            if (state.Find<HeroState>(heroes[i].Id) is not { IsUnselected: false } hero) continue;
            if (hero.Running is HeroContinueState fallen && state.Logic.HasSeveralPlayers) fallen.GoOn();
            else if (hero.IsDead) continue;
            else Introduce(hero, level, state);
            if (level.HeroStartPosition(i) is { } place) hero.JumpTo(place, FVector.Up);
        }
    }

    static void Introduce(HeroState hero, LevelData level, GameState state)
    {
        hero.ClearEffects();
        var intro = state.Pool.Take<HeroIntroState>();
        intro.Init(state.Tag + 1, hero.Entity, level);
        hero.OfferNext(intro, state);
    }
}

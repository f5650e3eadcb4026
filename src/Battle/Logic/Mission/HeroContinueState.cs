namespace KelGameLogic;

/// <summary>
/// A defeated hero that waits to go on: until somebody heals it fully, or among several players until its time has come.
/// </summary>
public sealed partial class HeroContinueState : EntityStateInstance<HeroEntity>
{
    [Dump] public bool IsPaused { get; private set; }
    [Dump("PausedDurationInTag")] public uint PausedSteps { get; private set; }

    public HeroContinueState() => Type = ObjectStateType.DIE;

    /// <summary>The time stands still between two levels.</summary>
    public void Pause() => IsPaused = true;
    public void GoOn() => IsPaused = false;

    /// <summary>Whether the hero, among several players, would still lie after that step if nobody helped him.</summary>
    public bool LiesAfter(uint step) => step + 1 < StartStep + Owner.Logic.GameData.CoopContinueSteps + PausedSteps;

    public override StateInstance? Next(GameState state)
    {
        var hero = state.Find<HeroState>(Owner.Id)!;
        if (state.Tag == StartStep)
        {
            hero.StayInField(state);
            hero.ClearEffects();
            hero.Machine.ForgetBufferedAction();
        }
        if (!MayGoOn(hero, state)) return this;
        hero.SetFacing(FVector.Up);
        return Owner.CreateDefaultState(state);
    }

    bool MayGoOn(HeroState hero, GameState state)
    {
        bool isHealed = hero.Hp.CurrentHP == hero.Stats.MaxHP;
        if (!state.Logic.HasSeveralPlayers) return isHealed;
        if (IsPaused)
        {
            PausedSteps++;
            return false;
        }
        if (LiesAfter(state.Tag)) return isHealed;
        hero.RestoreFull(resetActions: false);
        return true;
    }
}

namespace KelGameLogic;

/// <summary>The end of a level: the heroes come to a halt, the field is cleared, and the mission goes on or is over.</summary>
public sealed partial class MissionLevelFinishState : EntityStateInstance<MissionEntity>
{
    /// <summary>How much longer the state waits for a hero to come to rest.</summary>
    const uint ExtraSteps = 15;

    const int MostStars = 3;

    bool isAnyHeroHalted;

    public MissionLevelFinishState() => Type = ObjectStateType.STAGE_FINISH;

    public bool HasFailed { get; private set; }

    /// <summary>A hero has seen the level won.</summary>
    public bool IsWitnessed { get; private set; }

    public void Init(uint startStep, MissionEntity mission, bool hasFailed)
    {
        Init(startStep, mission);
        HasFailed = hasFailed;
    }

    public override StateInstance? Next(GameState state)
    {
        if (state.Tag == StartStep) Begin(state);
        uint end = StartStep + LengthInSteps(state);
        if (state.Tag <= end || (state.Tag <= end + ExtraSteps && !isAnyHeroHalted))
        {
            HaltHeroes(state);
            return this;
        }
        ClearField(state);
        if (HasFailed) state.Logic.EndBattle(LogicResult.LOGIC_RESULT_FAILED);
        else if (state.Mission.IsLastLevel) EndInVictory(state);
        else return BeginTransition(state);
        return null;
    }

    static uint LengthInSteps(GameState state)
    {
        var game = state.Logic.GameData;
        return state.Mission.Level.FinishSteps + game.LevelFinishSteps
            + (state.Mission.Objectives.IsEmptyAtStart ? 0 : game.ObjectiveFinishSteps);
    }

    void Begin(GameState state)
    {
        if (state.Logic.HasSeveralPlayers)
            foreach (var hero in state.Logic.Heroes)
                if (state.Find(hero.Id)?.Running is HeroContinueState waiting) waiting.Pause();
        if (HasFailed)
        {
            bool isInTime = state.Tag < state.Mission.LevelStartTag + state.Mission.Level.DurationSteps;
            state.Logic.Outcome = isInTime ? BattleOutcome.FAIL : BattleOutcome.TIME_OUT;
            return;
        }
        IsWitnessed = CountStanding(state) > 0;
        foreach (var item in state.Objects)
            if (item is CreepState { Ended: false, IsDead: false, TeamId: not Teams.Players } foe) foe.Die(state);
    }

    void HaltHeroes(GameState state)
    {
        foreach (var entity in state.Logic.Heroes)
        {
            if (state.Find<HeroState>(entity.Id) is not { } hero) continue;
            if (hero.Running is ActionStateInstance action && action.ActionId == hero.MoveActionId) Halt(hero, state);
            else if (hero.Running is not UnitIdleState) continue;
            isAnyHeroHalted = true;
        }
    }

    static void Halt(HeroState hero, GameState state)
    {
        var command = new PlayerActionData(state.Logic.Data, state.Logic.GameData.StopActionId, hero.Id, hero.PlayerId,
            hero.Id, FVector.Zero, state.Tag + 1, isQuickCast: true);
        hero.OfferNext(command.CreateFirstState(state, state.Tag + 1), state);
    }

    static void ClearField(GameState state)
    {
        foreach (var item in state.Objects)
            if (item is not (HeroState or MissionState or PlayerState)) item.Ended = true;
    }

    /// <summary>
    /// Every hero that still stands is worth a star. What bursts on the field can cost stars, but not the victory. One that nobody
    /// has seen counts as a defeat by time.
    /// </summary>
    void EndInVictory(GameState state)
    {
        int stars = Math.Clamp(CountStanding(state), IsWitnessed ? 1 : 0, MostStars);
        state.Logic.EndBattle((LogicResult)stars);
        state.Logic.Outcome = (BattleOutcome)stars;
    }

    static int CountStanding(GameState state)
    {
        int count = 0;
        foreach (var hero in state.Logic.Heroes)
            if (state.Find<HeroState>(hero.Id) is { IsDead: false }) count++;
        return count;
    }

    LevelTransitionState BeginTransition(GameState state)
    {
        state.Mission.Objectives.Reset();
        var transition = state.Pool.Take<LevelTransitionState>();
        transition.Init(state.Tag + 1, Owner);
        return transition;
    }
}

using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows one part of a level.</summary>
abstract class ClientMissionState(ClientMissionStateController stateController)
{
    protected ClientMissionStateController StateController => stateController;

    public virtual void OnStart(GameState state) { }
    public virtual void UpdateState(GameState state, float percent) { }
    public virtual void OnExit(GameState state) { }

    protected void Announce(ConstEvents happening, object parameter) => EventSystem.Instance?.Broadcast(happening, this, parameter);
}

sealed class ClientMissionLevelState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    public override void OnStart(GameState state)
    {
        if (state.Mission.IsFirstLevel) Announce(ConstEvents.Battle_Start, state.Mission.Entity.Data.Id);
        Announce(ConstEvents.Battle_LevelStart, state.Mission.LevelIndex);
    }
}

sealed class ClientMissionLevelFinishState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    /// <summary>How long the last blow and the last fall are seen before anything is said about them.</summary>
    const float VictoryDelay = 1.1f, DefeatDelay = 0.4f;

    public override void OnStart(GameState state)
    {
        Announce(ConstEvents.Battle_LevelFinish, state.Mission.LevelIndex);
        bool isLost = state.Mission.Running is MissionLevelFinishState { HasFailed: true };
        if (!isLost && !state.Mission.IsLastLevel) return;
        if (!isLost && !state.Logic.Room.IsMultiplayer) ClientManager.Instance?.EndManager?.ActivateVictorySlowMo(StateController.Object);
        // That time is out was said by the count-down.
        StateController.Object.After(isLost ? DefeatDelay : VictoryDelay, () => StateController.ShowEnd(!isLost, isLost ? "#BATTLE_LOST" : "#BATTLE_WON")).Unscaled();
    }
}

/// <summary>The heroes leap on, and the picture goes dark before the map moves after them.</summary>
sealed class ClientMissionLevelTransitionState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    /// <summary>How long before its end the picture begins to go dark. It is dark for a moment then.</summary>
    const float ClosingSeconds = Curtain.Seconds + 0.1f;

    /// <summary>How long before that the heroes leap: they are just out of the picture when it goes dark.</summary>
    const float LeapSeconds = 0.5f;

    HeroLeap? leap;

    public override void OnStart(GameState state)
    {
        float whole = state.Mission.Level.TransitDelaySteps * ClientManager.TimeStepDuration;
        leap = new(StateController.Actors, StateController.LeapDust, state, isArriving: false, Math.Max(0, whole - ClosingSeconds - LeapSeconds));
    }

    public override void UpdateState(GameState state, float percent)
    {
        leap?.Update();
        if (state.Mission.Running is not LevelTransitionState transition) return;
        float left = (transition.StartStep + state.Mission.Level.TransitDelaySteps - state.Tag - percent) * ClientManager.TimeStepDuration;
        if (left < ClosingSeconds) StateController.Curtain?.Close();
    }

    public override void OnExit(GameState state) => leap?.End();
}

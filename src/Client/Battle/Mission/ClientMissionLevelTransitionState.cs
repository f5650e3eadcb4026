using KelGameLogic;

namespace Vorsk.Client;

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
        leap = new(StateController.Actors, StateController.LeapDust, state,
            Math.Max(0, whole - ClosingSeconds - LeapSeconds));
    }

    public override void UpdateState(GameState state, float percent)
    {
        leap?.Update();
        if (state.Mission.Running is not LevelTransitionState transition) return;
        float left = (transition.StartStep
            + state.Mission.Level.TransitDelaySteps - state.Tag - percent) * ClientManager.TimeStepDuration;
        if (left < ClosingSeconds) StateController.Curtain?.Close();
    }

    public override void OnExit(GameState state) => leap?.End();
}

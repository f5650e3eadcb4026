using KelGameLogic;

namespace Vorsk.Client;

sealed class ClientMissionLevelFinishState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    /// <summary>How long the last blow and the last fall are seen before anything is said about them.</summary>
    const float VictoryDelay = 1.1f, DefeatDelay = 0.4f;

    Tween? announcement;

    public override void OnStart(GameState state)
    {
        Announce(ConstEvents.Battle_LevelFinish, state.Mission.LevelIndex);
        bool isLost = state.Mission.Running is MissionLevelFinishState { HasFailed: true };
        if (!isLost && !state.Mission.IsLastLevel) return;
        if (!isLost && !state.Logic.Room.IsMultiplayer)
            ClientManager.Instance?.EndManager?.ActivateVictorySlowMo(StateController.Object);
        // That time is out was said by the count-down.
        announcement = StateController.Object.After(isLost ? DefeatDelay : VictoryDelay,
            () => StateController.ShowEnd(!isLost, isLost ? "#BATTLE_LOST" : "#BATTLE_WON")).Unscaled();
    }

    /// <summary>The mission goes on, be it because a late order has undone its end.</summary>
    public override void OnExit(GameState state)
    {
        announcement?.Stop();
        StateController.HideEnd();
    }
}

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
        var end = (MissionLevelFinishState)state.Mission.Running!;
        if (!end.HasFailed && !state.Mission.IsLastLevel) return;
        bool isLost = !end.IsWitnessed;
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

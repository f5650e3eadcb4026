using KelGameLogic;

namespace Vorsk.Client;

sealed class ClientMissionLevelState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    public override void OnStart(GameState state)
    {
        if (state.Mission.IsFirstLevel) Announce(ConstEvents.Battle_Start, state.Mission.Entity.Data.Id);
        Announce(ConstEvents.Battle_LevelStart, state.Mission.LevelIndex);
    }
}

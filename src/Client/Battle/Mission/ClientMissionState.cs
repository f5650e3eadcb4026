using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows one part of a level.</summary>
abstract class ClientMissionState(ClientMissionStateController stateController)
{
    protected ClientMissionStateController StateController => stateController;

    public virtual void OnStart(GameState state) { }
    public virtual void UpdateState(GameState state, float percent) { }
    public virtual void OnExit(GameState state) { }

    protected void Announce(ConstEvents happening, object parameter) =>
        EventSystem.Instance?.Broadcast(happening, this, parameter);
}

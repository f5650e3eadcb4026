using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Runs the battles of parties. They end when the server says so, not when this client has come to the last step.
/// </summary>
public sealed class NormalClientManager : ClientManagerWithServer
{
    const string ContinuePage = "MPContPage";

    protected override RelayClientInstance CreateClientInstance(BattleRoomInfoData roomData) =>
        new(roomData, $"{App.UserData.AccountLogin.UserID}", ClientPartyInfo.MaxPartySize);

    protected override void OnGameEnd()
    {
        PlayBattleEndAnimation(FinishedData!.Result);
        base.OnGameLogicEnd();
        EventSystem.Instance?.Broadcast(ConstEvents.BattleCleanup_OnMultiplayerGameEnd, this, FinishedData);
        CoreUI.Instance?.HidePage(ContinuePage, CoreUI.Layers.Overlay);
    }

    protected override void OnGameLogicEnd() { }
}

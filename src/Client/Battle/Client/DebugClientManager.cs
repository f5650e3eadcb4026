using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Fights in a room of the game's own server without a party. Simulated players take the places of all but the first player.
/// </summary>
public sealed class DebugClientManager : ClientManagerWithServer
{
    const byte NumberOfPlayers = 3;

    IReadOnlyList<RelayAIInstance> aiClientInstanceList = [];

    public override IEnumerator InitFlow()
    {
        NetworkManager.Instance.UseOwnRooms();
        return base.InitFlow();
    }

    protected override RelayClientInstance CreateClientInstance(BattleRoomInfoData roomData)
    {
        aiClientInstanceList = SimulatedPlayers.Join(roomData, NumberOfPlayers);
        return new(roomData, roomData.PlayerInfoDataList[0].FriendID, NumberOfPlayers);
    }

    protected override void OnGameLogicEnd()
    {
        base.OnGameLogicEnd();
        foreach (var player in aiClientInstanceList) player.Disconnect();
    }

    protected override void OnGameEnd() { }
}

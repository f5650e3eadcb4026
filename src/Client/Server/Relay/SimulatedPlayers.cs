using KelGameLogic;

namespace endpoint;

/// <summary>Takes the places of those who aren't there, so that one person alone can see a battle of several players.</summary>
public static class SimulatedPlayers
{
    /// <summary>All but the first player of a room without a party come into it by themselves.</summary>
    /// <param name="server">Has to be a developers' one.</param>
    public static IReadOnlyList<RelayAIInstance> Join(BattleRoomInfoData room, ServerLink server)
    {
        NetworkManager.Instance.Connect(server);
        NetworkManager.Instance.RelayServerURL = server.Address.Authority;
        List<RelayAIInstance> players =
            [.. room.PlayerInfoDataList.Skip(1).Select(player => new RelayAIInstance(room, player.FriendID, (byte)room.PlayerInfoDataList.Count))];
        foreach (var player in players) player.Connect();
        return players;
    }
}

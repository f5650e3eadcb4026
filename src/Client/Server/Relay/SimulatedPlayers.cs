using KelGameLogic;

namespace endpoint;

/// <summary>Takes the places of those who aren't there, so that one person alone can see a battle of several players.</summary>
public static class SimulatedPlayers
{
    /// <summary>All but the first player of a room without a party come into it by themselves.</summary>
    public static IReadOnlyList<RelayAIInstance> Join(BattleRoomInfoData room, byte maxPlayersPerRoom)
    {
        List<RelayAIInstance> players =
            [.. room.PlayerInfoDataList.Skip(1).Select(player => new RelayAIInstance(room, player.FriendID, maxPlayersPerRoom))];
        foreach (var player in players) player.Connect();
        return players;
    }
}

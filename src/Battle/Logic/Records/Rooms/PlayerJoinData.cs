namespace KelGameLogic;

/// <summary>With this a player enters a room.</summary>
[Shared]
public sealed class PlayerJoinData : RoomRecord
{
    [StorageKey("player_info")] public PlayerInfoData PlayerInfo { get; init; } = new();

    /// <summary>The player's id in decimal.</summary>
    [StorageKey("user_id")] public string UserId { get; init; } = "";
    [StorageKey("user_token")] public string UserToken { get; init; } = "";
    [StorageKey("room_id")] public string RoomId { get; init; } = "";
    [StorageKey("RandomSeed")] public int RandomSeed { get; init; }
    [StorageKey("mission_id")] public uint MissionId { get; init; }
    [StorageKey("match_id")] public string MatchId { get; init; } = "";
}

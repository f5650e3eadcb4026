using System.Text.Json;

namespace KelGameLogic;

/// <summary>
/// The server's answer when all players have joined: the room, and the master data that it must be played with.
/// </summary>
public sealed class RoomSetupData : RoomRecord
{
    [StorageKey("server_table_versions")] public TableVersion[] TableVersions { get; init; } = [];
    [StorageKey("room_data")] public BattleRoomInfoData Room { get; init; } = new();

    public static RoomSetupData Of(PlayerJoinData join) => new()
    {
        Room = new() { RoomID = join.RoomId, MissionID = join.MissionId, RandomSeed = join.RandomSeed },
    };

    public static bool IsRoomSetup(JsonElement json) => HasKey(json, "server_table_versions") && HasKey(json, "room_data");
}

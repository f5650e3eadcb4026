using System.Text.Json;

namespace KelGameLogic;

/// <summary>How far a player has loaded the battle.</summary>
public sealed class LoadingProgressData : RoomRecord
{
    [StorageKey("player_id")] public uint PlayerId { get; init; }
    [StorageKey("loading_progress")] public int Progress { get; init; }
    [StorageKey("total_loading_progress")] public int Total { get; init; }
}

/// <summary>How far all players of a room have loaded it.</summary>
public sealed class LoadingBroadcastData : RoomRecord
{
    [StorageKey("loading_broadcast_message")] public int Marker => 1;
    [StorageKey("data")] public LoadingProgressData[]? Entries { get; init; }

    public static bool IsLoadingBroadcast(JsonElement json) => HasKey(json, "loading_broadcast_message");
}

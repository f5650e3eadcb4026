using System.Text.Json;

namespace KelGameLogic;

/// <summary>Why a battle could not be started or finished.</summary>
public sealed class GameCreationFailure : RoomRecord
{
    [StorageKey("game_creation_fail_name")] public int Marker => 1;
    [StorageKey("status_code")] public GameCreationStatus StatusCode { get; init; }

    /// <summary>For this client's player only.</summary>
    public string Message { get; set; } = "";

    /// <summary>This client alone is out: the others fight on, and so does the player's hero. Null if it can't know.</summary>
    public bool? GoesOn { get; init; } = false;

    public static bool IsGameCreationFailure(JsonElement json) => HasKey(json, "game_creation_fail_name");
}

public enum GameCreationStatus
{
    NONE = 0,
    PLAYER_JOIN_ROOM_TIME_OUT = 1,
    PLAYER_JOIN_ROOM_DATA_TIME_OUT = 2,
    PLAYER_LOADING_TIME_OUT = 3,
    MATCHMAKING_ERROR = 4,
    DUPLICATE_PLAYER_ID = 5,
    PLAYER_JOIN_ROOM_FAILED = 6,
    ROOM_CREATION_FAILED = 7,
    CONNECTION_FAILED = 8,
    MST_DATA_MISSMATCH = 9,
    END_GAME_FAILED = 10,
    META_SERVER_COMMUNICATION_ERROR = 11,
    GAME_DESYNC = 12,
}

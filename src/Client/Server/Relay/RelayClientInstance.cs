using KelGameLogic;
using Tamrel.Network;

namespace endpoint;

/// <summary>A player of a battle, as its room knows him: comes in, says what he brings, and sends his orders.</summary>
public class RelayClientInstance : RelayConnectionInstance
{
    readonly BattleRoomInfoData room;
    bool hasFailed;

    /// <param name="friendId">His account in decimal; by it he is found among the room's players.</param>
    public RelayClientInstance(BattleRoomInfoData room, string friendId, byte maxPlayersPerRoom)
    {
        this.room = room;
        InfoData = room.FindPlayerByFriendId(friendId) ?? new() { FriendID = friendId };
        Peer.OnConnectedToMaster += () => JoinOrCreateRoom(new(room.RoomID, room.MatchID, maxPlayersPerRoom));
        Peer.OnJoinedRoom += OnJoinedRoom;
        Peer.OnJoinRoomFailed += () => Fail(GameCreationStatus.PLAYER_JOIN_ROOM_FAILED, "Failed to join room.");
        Peer.OnConnectionFail += reason =>
        {
            Log.Warning($"Cause: {reason}");
            Fail(GameCreationStatus.CONNECTION_FAILED, "Failed to connect to game server.");
        };
    }

    /// <summary>What he brings.</summary>
    public PlayerInfoData InfoData { get; }

    /// <summary>His number in the room; 0 before he is in.</summary>
    public uint PlayerID { get; private set; }

    public bool IsJoinedRoom { get; private set; }

    /// <summary>Finds its way into the room by itself from here on.</summary>
    public void Connect()
    {
        if (!ConnectUsingSettings()) Fail(GameCreationStatus.CONNECTION_FAILED, "Failed to connect to game server.");
    }

    public void SendPlayerActionDataToServer(PlayerActionData data) => RaiseEvent(RelayCode.PlayerAction, data.ToJson());

    public void SendPlayerLoadingProgressToServer(int current, int total)
    {
        if (Connected) RaiseEvent(RelayCode.LoadingProgress,
            new LoadingProgressData { PlayerId = PlayerID, Progress = current, Total = total }.ToJson());
        else Log.Warning("Cannot send player loading progress to server because there is no connection.");
    }

    /// <summary>Asks for the room's world at a step.</summary>
    public void RequestServerGameSnapshot(uint tag) => RaiseEvent(RelayCode.Snapshot, $"{tag}");

    protected virtual void OnJoinedRoom(uint playerId)
    {
        (PlayerID, InfoData.PlayerID, IsJoinedRoom) = (playerId, playerId, true);
        RaiseEvent(RelayCode.JoinData, new PlayerJoinData
        {
            PlayerInfo = InfoData,
            UserId = $"{playerId}",
            RoomId = room.RoomID,
            RandomSeed = 1,
            MissionId = room.MissionID,
            MatchId = room.MatchID,
        }.ToJson());
    }

    /// <summary>The battle is over for the player. He is told why, once.</summary>
    protected virtual void OnFailed(GameCreationFailure failure)
    {
        AudioManager.Instance.ClearAllEffectSource();
        EventSystem.Instance?.Broadcast(ConstEvents.Battle_Room_Error, this, failure);
    }

    /// <summary>
    /// The battle has begun, so that it goes on without the player. Null once he has loaded it, as it begins when all have.
    /// </summary>
    public bool? HasBegun { get; set; } = false;

    /// <summary>Leaves the room for a reason of which the player is to hear.</summary>
    /// <param name="isOver">The room itself has given up.</param>
    public void Fail(GameCreationStatus status, string message = "", bool isOver = false)
    {
        if (hasFailed) return;
        hasFailed = true;
        Disconnect();
        OnFailed(new() { StatusCode = status, Message = message, GoesOn = isOver ? false : HasBegun });
    }
}

using System.Text.Json;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Who fights where in the present or next battle. Screens fill it, battle clients read it.</summary>
public sealed class BattleRoomInfoDataManager : Data
{
    public static BattleRoomInfoDataManager Instance => SingleInstances.Get<BattleRoomInfoDataManager>();

    public BattleRoomInfoData Data { get; private set; } = new();

    /// <summary>The mission that the player chose; null for a battle that came without a choice.</summary>
    public MissionMaster? Mission { get; private set; }

    /// <summary>Where he chose it.</summary>
    public NavigateTo Origin { get; private set; }

    /// <summary>Nobody says anything before this battle.</summary>
    public bool SkipsDialogue { get; private set; }

    /// <summary>Tells the server that the player has left the last battle; null if he hasn't.</summary>
    public MessageBase? Farewell { get; set; }

    public string RoomID => Data.RoomID;
    public bool IsEmpty => Data.PlayerInfoDataList.Count == 0;
    public bool IsCoop => Data.IsMultiplayer;

    /// <summary>The number in the room of the player who sits here.</summary>
    public uint PlayerPlayerID =>
        Data.PlayerInfoDataList.FindLast(static player =>
            player.FriendID == PlayerData.Instance.FriendID)?.PlayerID is > 0 and var id ? id : 1;

    public void SetBattleRoomInfoData(BattleRoomInfoData data) => Data = data;

    /// <summary>Begins anew with a mission that the player has chosen.</summary>
    public void Choose(MissionMaster mission, NavigateTo origin, bool skipsDialogue = false)
    {
        (Mission, Origin, SkipsDialogue) = (mission, origin, skipsDialogue);
        Data = new() { MissionID = (uint)(mission.ClientMissionId ?? 0) };
    }

    public void Clear() => (Data, Mission, Origin, SkipsDialogue) = (new(), null, NavigateTo.None, false);

    /// <summary>Takes over a room that the server tells of. The same one isn't read twice.</summary>
    public override bool Deserialize(IReadOnlyDictionary<string, object?> data)
    {
        if (data.TryGetValue("room_id", out object? room) && room?.ToString() == RoomID) return true;
        if (!base.Deserialize(data)
            || RoomRecord.FromJson<BattleRoomInfoData>(JsonSerializer.Serialize(data)) is not { } read) return false;
        Clear();
        Data = read;
        return true;
    }
}

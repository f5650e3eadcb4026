using System.Text.Json;

namespace KelGameLogic;

/// <summary>Who fights where: all that a battle is started with. It doesn't change while the battle runs.</summary>
[Shared]
public sealed class BattleRoomInfoData : RoomRecord
{
    /// <summary>The room of battles without other players.</summary>
    public const string SINGLE_PLAYER_ROOM_ID = "singlePlayer";

    [StorageKey("player_list")] public List<PlayerInfoData> PlayerInfoDataList { get; set; } = [];
    [StorageKey("room_id")] public string RoomID { get; set; } = "";
    [StorageKey("mission_id")] public uint MissionID { get; set; }
    [StorageKey("RandomSeed")] public int RandomSeed { get; set; }
    [StorageKey("match_id")] public string MatchID { get; set; } = "";
    [StorageKey("auto_play")] public bool IsAutoPlay { get; set; }

    public bool IsMultiplayer =>
        PlayerInfoDataList is [{ HeroList.Count: 1 }, ..] && RoomID is not ("" or SINGLE_PLAYER_ROOM_ID);

    public static bool IsRoomInfo(JsonElement json) => HasKey(json, "room_id");

    public PlayerInfoData? FindPlayerByFriendId(string friendId) =>
        PlayerInfoDataList.Find(player => player.FriendID == friendId);

    public PlayerInfoData? FindPlayerById(uint playerId) =>
        playerId == 0 ? null : PlayerInfoDataList.Find(player => player.PlayerID == playerId);

    /// <summary>All master data that a battle of this room can reach.</summary>
    public MstReferenceSet CollectReferences(MstDataManager data)
    {
        var references = new MstReferenceSet().Collect<GameMstData>(1, data);
        foreach (var hero in PlayerInfoDataList.SelectMany(player => player.HeroList))
        {
            references.Collect<HeroMstData>(hero.HeroID, data);
            foreach (var action in hero.SkillList.Concat(hero.GearList)) references.Collect<ActionData>(action.ActionID, data);
        }
        return references.Collect<MissionData>(MissionID, data);
    }
}

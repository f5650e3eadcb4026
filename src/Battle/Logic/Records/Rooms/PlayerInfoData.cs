namespace KelGameLogic;

/// <summary>A player and the heroes that the player brings.</summary>
[Shared]
public sealed class PlayerInfoData : RoomRecord
{
    [StorageKey("friend_id")] public string FriendID { get; set; } = "";
    [StorageKey("user_name")] public string UserName { get; set; } = "";
    [StorageKey("is_co_op")] public uint Coop { get; set; }
    [StorageKey("ranks_lv")] public uint PlayerRank { get; set; } = 1;
    [StorageKey("sel_heroes")] public List<HeroData> HeroList { get; set; } = [];
    [StorageKey("join_data")] public PlayerJoinData? JoinData { get; set; }
    [StorageKey("player_id")] public uint PlayerID { get; set; } = 1;

    /// <summary>0 stands for the team that fights against the level.</summary>
    public uint TeamID { get; set; }
    public int GemCount { get; set; }
}

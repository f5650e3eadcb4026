namespace Vorsk.Client.Tests;

public sealed class RoomInfoTests
{
    readonly BattleRoomInfoDataManager room;

    public RoomInfoTests()
    {
        SingleInstances.Isolate();
        room = BattleRoomInfoDataManager.Instance;
        PlayerData.Instance.FriendID = "7";
    }

    static Dictionary<string, object?> Told(string id, long time, params string[] players) => new()
    {
        ["room_id"] = id,
        ["time_stamp"] = time,
        ["mission_id"] = 8501,
        ["player_list"] = players.Select((player, index) => new Dictionary<string, object?>
        {
            ["friend_id"] = player,
            ["user_name"] = null,
            ["player_id"] = index + 1,
            ["sel_heroes"] = new[] { new Dictionary<string, object?> { ["sel_hero_id"] = 101 } },
        }).ToList(),
    };

    [Fact]
    public void OnlyANewerRoomTakesThePlaceOfThePresentOne()
    {
        Assert.Equal((true, 1u), (room.IsEmpty, room.PlayerPlayerID));
        Assert.True(room.Deserialize(Told("first", 20, "5", "6", "7")));
        Assert.Equal((true, 3u, 8501u, ""),
            (room.IsCoop, room.PlayerPlayerID, room.Data.MissionID, room.Data.PlayerInfoDataList[0].UserName));
        Assert.True(room.Deserialize(Told("first", 30, "8")));
        Assert.False(room.Deserialize(Told("second", 10, "8")));
        Assert.Equal(("first", 3), (room.RoomID, room.Data.PlayerInfoDataList.Count));
    }

    [Fact]
    public void HeroesOfATeamFightForOnePlayer()
    {
        room.SetBattleRoomInfoData(new() { RoomID = "room", PlayerInfoDataList = [new() { HeroList = [new(), new()] }] });
        Assert.False(room.IsCoop);
    }
}

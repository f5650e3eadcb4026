using System.Text.Json;

namespace KelGameLogic.Tests;

public sealed class RoomRecordTests
{
    const string Room = """
        {"player_list":[{"friend_id":"f","user_name":"Ann","is_co_op":0,"ranks_lv":3,
        "sel_heroes":[{"sel_hero_id":101,"sel_hero_lv":5,
        "sel_hero_skin_id":0,"sel_hero_rank":2,"sel_hero_mastery":1,"passive_list":[],"skill_list":[{"action_id":11,"level":4}]}],
        "player_id":2}],"room_id":"r1","mission_id":7,"RandomSeed":-5,"match_id":"m","auto_play":true}
        """;

    [Fact]
    public void ARoomKeepsItsKeysAndTheirOrder() =>
        Assert.Equal(Room.ReplaceLineEndings(""), RoomRecord.FromJson<BattleRoomInfoData>(Room)!.ToJson());

    [Theory]
    [InlineData("""{"hero_data_list":[{"hero_id":1,"damage_percent":33.5}],"finish_tag":9.0}""", "GameFinishedData",
        """{"game_finished_data_name":1,"logic_result":0,"hero_data_list":[{"hero_id":1,"damage_percent":33.5,"death_count":0"""
            + ""","skill_cast_count":0,"ulti_cast_count":0,"dodge_cast_count":0,"auto_attack_count":0"""
            + ""","kill_count":0,"total_damage_deal":0}],"finish_tag":9}""")]
    [InlineData("""{"server_table_versions":[{"type":"Unknown","data_version":3}]}""", "RoomSetupData",
        """{"server_table_versions":[{"type":"Unknown","data_version":3}]"""
            + ""","room_data":{"player_list":[],"room_id":"","mission_id":0,"RandomSeed":0,"match_id":"","auto_play":false}}""")]
    [InlineData("""{"loading_broadcast_message":1}""", "LoadingBroadcastData", """{"loading_broadcast_message":1}""")]
    [InlineData("""{"status_code":12}""", "GameCreationFailure", """{"game_creation_fail_name":1,"status_code":12}""")]
    [InlineData("""{"tag":4,"desync_data":"x"}""", "DesyncData", """{"tag":4,"desync_data":"x","index":0,"count":0}""")]
    public void MessagesFillWhatIsMissing(string received, string record, string written)
    {
        var type = typeof(RoomRecord).Assembly.GetType("KelGameLogic." + record)!;
        object read = typeof(RoomRecord).GetMethod("FromJson")!.MakeGenericMethod(type).Invoke(null, [received])!;
        Assert.Equal(written, ((RoomRecord)read).ToJson());
    }

    [Fact]
    public void ARoomIsSetUpFromAPlayersWishToJoin()
    {
        var room = RoomSetupData.Of(new() { RoomId = "r1", MissionId = 7, RandomSeed = -5, MatchId = "m" }).Room;
        Assert.Equal(("r1", 7u, -5, ""), (room.RoomID, room.MissionID, room.RandomSeed, room.MatchID));
    }

    [Fact]
    public void MessagesAreToldApartByTheirKeys()
    {
        Assert.True(BattleRoomInfoData.IsRoomInfo(JsonDocument.Parse(Room).RootElement));
        var json = JsonDocument.Parse("""{"server_table_versions":[],"room_data":{},"data":[]}""").RootElement;
        Assert.True(RoomSetupData.IsRoomSetup(json));
        Assert.False(LoadingBroadcastData.IsLoadingBroadcast(json) || DesyncData.IsDesync(json)
            || GameFinishedData.IsGameFinished(json) || BattleRoomInfoData.IsRoomInfo(json));
    }

    [Fact]
    public void AnActionWithoutAnIdIsDropped()
    {
        using var log = TestLog.Expect();
        var hero = RoomRecord.FromJson<HeroData>(
            """{"sel_hero_id":8,"skill_list":[{"action_id":0},{"action_id":5,"level":2}]}""")!;
        Assert.Equal([new(5, 2)], hero.SkillList);
        Assert.Equal(["skill for 8 with 0 action id"], log.Lines);
    }

    [Theory]
    [InlineData("r1", 1, true)]
    [InlineData("r1", 2, false)]
    [InlineData("r1", null, false)]
    [InlineData("singlePlayer", 1, false)]
    [InlineData("", 1, false)]
    public void ARoomWithOneHeroEachIsForSeveralPlayers(string id, int? heroes, bool expected)
    {
        var room = new BattleRoomInfoData { RoomID = id };
        if (heroes is { } count) room.PlayerInfoDataList.Add(new() { HeroList = [.. Enumerable.Repeat(new HeroData(), count)] });
        Assert.Equal(expected, room.IsMultiplayer);
        Assert.Null(room.FindPlayerById(0));
    }
}

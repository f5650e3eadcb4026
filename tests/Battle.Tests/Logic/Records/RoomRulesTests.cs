namespace KelGameLogic.Tests;

public sealed class RoomRulesTests
{
    [Theory]
    [InlineData("1:101,101,101", 1, null)]
    [InlineData("1:101 2:101", 1, null)]
    [InlineData("", 1, "the room has no players")]
    [InlineData("1:101,101 2:101", 1, "with several players each brings one hero")]
    [InlineData("1:101 1:101", 1, "the players' ids don't fit together")]
    [InlineData("1:101 5:101", 1, "the players' ids don't fit together")]
    [InlineData("99:101", 1, "the players' ids don't fit together")]
    [InlineData("1:101", 9, "there is no mission 9")]
    [InlineData("1:999", 1, "there is no hero 999")]
    public void ARoomThatBreaksTheRulesStartsNoBattle(string players, uint mission, string? fault)
    {
        var battle = new TestBattle();
        using var log = TestLog.Expect();
        var room = new BattleRoomInfoData
        {
            MissionID = mission,
            PlayerInfoDataList = [.. players.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Player)],
        };
        bool started = battle.Logic.StartBattle(room, 10);
        Assert.Equal(fault == null, started);
        Assert.Equal(fault == null ? [] : ["can not start the battle: " + fault], log.Lines);
    }

    static PlayerInfoData Player(string text)
    {
        string[] parts = text.Split(':');
        var heroes = parts[1].Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(id => new HeroData { HeroID = uint.Parse(id) });
        return new() { PlayerID = uint.Parse(parts[0]), HeroList = [.. heroes] };
    }
}

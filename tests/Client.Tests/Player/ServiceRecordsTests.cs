using System.Text.Json;
using Tamrel.Vorsk.Client.Model;

namespace Vorsk.Client.Tests;

public class ServiceRecordsTests
{
    [Fact]
    public void APlayerIsReadUnderTheNamesThatAServiceUses()
    {
        var response = JsonSerializer.Deserialize("""
            {"CODE": 200, "DATA": {
              "PlayerData": {"UserName": "Loom", "FriendID": "7"}, "ItemInventory": {"100002": 300},
              "HeroInventory": {"Heroes": {"101": {"HeroId": 101, "Level": 3, "Gear": [{"Id": 10161, "Level": 1}]}}}}}
            """, ServiceJson.Default.LoadGameResponse)!;
        var hero = response.DATA!.HeroInventory!.Heroes![101];
        Assert.Equal((200, "Loom", 300, 3, 10161), (response.CODE, response.DATA.PlayerData!.UserName,
            response.DATA.ItemInventory![100002], hero.Level, hero.Gear![0].Id));
        Assert.Null(response.DATA.ClientConfigs);
    }

    [Theory]
    [InlineData(null, null)]
    [InlineData("", new string[0])]
    [InlineData("SHOWDOWN", new[] { "SHOWDOWN" })]
    [InlineData("DAILY MISSIONS, SHOWDOWN", new[] { "DAILY MISSIONS", "SHOWDOWN" })]
    public void OpenFeaturesStandInALine(string? line, string[]? features) =>
        Assert.Equal(line, new PlayerDetails { UnlockedFeatures = features }.UnlockedFeaturesString);
}

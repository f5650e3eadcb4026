using System.Text.Json.Nodes;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

public sealed class FortnightTests
{
    /// <summary>As the design says: all is won on easy, half on normal, and the heroes stand near level 30.</summary>
    [Fact]
    public async Task HalfAnHourADayLeadsInAFortnightToTheMiddleOfTheGame()
    {
        await using var world = new TestServer { Chance = new(14) };
        using var player = await world.Join();
        string battles = await File.ReadAllTextAsync(ContentFolder.Get("battle/common.json"),
            TestContext.Current.CancellationToken);
        double[] gear = [.. JsonNode.Parse(battles)!["curves"]!["gear"]!.AsArray().Select(value => (double)value!)];
        var steady = new SteadyPlayer(world, player, MasterTables.Load(ContentFolder.Get(MasterTables.Folder)), gear);
        for (int day = 1; day <= 14; day++)
        {
            await steady.Play(TimeSpan.FromMinutes(15));
            world.Clock.Wait(TimeSpan.FromHours(8));
            await steady.Play(TimeSpan.FromMinutes(15));
            world.Clock.Wait(TimeSpan.FromHours(15.5));
        }
        Assert.Equal(30, await steady.Won(1));
        Assert.InRange(await steady.Won(2), 10, 20);
        Assert.InRange(steady.HeroLevel, 26, 34);
    }
}

namespace Vorsk.Together.Tests;

/// <summary>The lines of three players who fight together stand still again and again.</summary>
public sealed class HeldLineTests
{
    static readonly uint[] Heroes = [101, 301, 401];

    readonly CommonTime time = new();
    readonly TaskCompletionSource<string> code = new();
    readonly string[] ends = new string[Heroes.Length];

    [Fact]
    public async Task EveryHeroObeysAtOnceAfterThatAndAllSeeOneEnd()
    {
        await using var common = await CommonServer.Start(time);
        var server = common.Server;
        await Task.WhenAll(Heroes.Select(async (hero, seat) =>
        {
            using var line = new HoldingProxy(server.Address);
            await Client.Run(server, time, client => Play(client, line, seat), line.Address);
        }));
        Assert.Single(ends.Distinct());
    }

    void Play(Client client, HoldingProxy line, int seat)
    {
        bool isHost = seat == 0;
        // For half a minute he only walks, and must outlive that.
        var player = new Visitor(client, $"Player {seat}", Heroes[seat], rank: 5);
        if (isHost) code.SetResult(player.GatherParty());
        else
        {
            player.Until(() => code.Task.IsCompleted, "a code");
            player.JoinParty(code.Task.Result);
        }
        player.Start(Heroes[seat], isHost);
        var standstills = new Standstills(line, seat);
        player.Fight(line: standstills);
        Assert.True(standstills.IsOver);
        // From fifty steps behind he comes after the others at twice his speed; his first order has its way to go as well.
        Assert.All(standstills.Delays, delay => Assert.InRange(delay, 0, 1.8));
        var results = player.Scene.Get<BattleResultsMenuPage>()!.Battle.Results;
        ends[seat] = $"{results.StarRating} {results.TimeFinished} {string.Join(" ", results.HeroList)}";
        player.ExpectReward(paid: isHost ? 10 : 0);
        Assert.Empty(client.Game.Errors);
    }
}

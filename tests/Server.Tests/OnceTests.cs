namespace Vorsk.Server.Tests;

/// <summary>What was asked for once happens once, however often its answer is lost.</summary>
public sealed class OnceTests
{
    const long Gold = 102001, Diamonds = 100001;

    static CancellationToken Cancel => TestContext.Current.CancellationToken;

    [Fact]
    public async Task APurchaseThatIsSentAgainIsPaidOnce()
    {
        await using var world = new TestServer();
        using var first = await world.JoinRich();
        using var second = new Player(world, await world.Start()) { Token = first.Token };
        var answers = await Task.WhenAll(
            Enumerable.Range(0, 40).Select(i => (i % 2 == 0 ? first : second).Send(new ShopBuy(Gold), id: $"purchase {i / 20}")));
        Assert.All(answers, answer => Assert.Equal(answers[0].Table, answer.Table));
        Assert.Equal(100_000 - 2 * 20, (await first.Ask(new MyInfo())).Gem);

        using var third = new Player(world, await world.Start()) { Token = first.Token };
        Assert.Equal(answers[0].Table, (await third.Send(new ShopBuy(Gold), id: "purchase 0")).Table);
        Assert.Equal(100_000 - 2 * 20, third.Items[Diamonds]);
    }

    [Fact]
    public async Task WhatIsToldLaterHasAGreaterOrderAlsoWhenItIsToldAgain()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        player.Orders.Clear();
        foreach (string id in new[] { "one", "two", "one" }) await player.Ask(new ShopBuy(Gold), id);
        Assert.Equal(3, player.Orders.Distinct().Count());
        Assert.Equal(player.Orders.Order(), player.Orders);

        world.Clock.Wait(TimeSpan.FromMinutes(1));
        using var afterRestart = new Player(world, await world.Start()) { Token = player.Token };
        await afterRestart.Ask(new ShopBuy(Gold));
        Assert.True(afterRestart.Orders.Single() > player.Orders[^1]);
    }

    /// <summary>"Try again" may wait for a player over a weekend, and he may have begun the game once more beside it.</summary>
    [Theory]
    [InlineData(3, 1), InlineData(8, 2)]
    public async Task AnAnswerIsKeptForDays(int days, int paid)
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await player.Ask(new ShopBuy(Gold), id: "same");
        world.Clock.Wait(TimeSpan.FromDays(days));
        using var again = new Player(world, await world.Start()) { Token = player.Token };
        await again.Ask(new HomeInfoMessage());
        await player.Ask(new ShopBuy(Gold), id: "same");
        Assert.Equal(100_000 - paid * 20, (await player.Ask(new MyInfo())).Gem);
    }

    [Fact]
    public async Task APurchaseIsThereWholeOrNotAtAllWheneverTheServerDies()
    {
        const int Purchases = 50, Price = 20, Worth = 2500;
        await using var world = new TestServer();
        var random = new Random(5);
        var server = new ChildServer(world.Folder);
        var death = Task.CompletedTask;
        try
        {
            var player = new Player(world, server.Address, server.Keys);
            string token = player.Token = (await player.Ask(new Register("device"))).Token;
            await player.Get(Diamonds, Purchases * Price);
            for (int i = 0; i < Purchases; i++)
            {
                var victim = server;
                if (i % 10 == 5)
                    death = Task.Delay(random.Next(6), Cancel).ContinueWith(_ => victim.Kill(), TaskScheduler.Default);
                while (!await Buys(player, $"purchase {i}")) await BeginAnew();
            }
            // On a busy machine the last one may die only now.
            await BeginAnew();
            var info = await player.Ask(new MyInfo());
            Assert.Equal((0, 300 + Purchases * Worth), (info.Gem, info.Gold));
            player.Dispose();

            async Task BeginAnew()
            {
                await death;
                player.Dispose();
                server.Dispose();
                server = new ChildServer(world.Folder);
                player = new Player(world, server.Address, server.Keys) { Token = token };
            }
        }
        finally
        {
            server.Dispose();
        }
    }

    /// <returns>False if the server is gone.</returns>
    static async Task<bool> Buys(Player player, string id)
    {
        try
        {
            await player.Ask(new ShopBuy(Gold), id);
            return true;
        }
        catch (HttpRequestException)
        {
            return false;
        }
    }

    [Fact]
    public async Task WhatAFullDiskHasNoRoomForIsDoneWhenItIsAskedForAgain()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        int paid = await world.FillDisk(id => player.Ask(new ShopBuy(Gold), id));
        Assert.Equal(100_000 - paid * 20, (await player.Ask(new MyInfo())).Gem);
    }

    [Fact]
    public async Task ARefusalIsNotRemembered()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        Assert.Equal(NETWORKCONSTANTS.NOT_ENOUGH_MONEY, (await player.Send(new ShopBuy(Gold), id: "same")).Result);
        await player.Ask(new ClaimAllGift((await player.Ask(new GetGiftList(50))).DataList.Select(gift => gift.Id)));
        await player.Ask(new ShopBuy(Gold), id: "same");
    }
}

using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class ShopTests
{
    const long Diamonds = 100001;
    const long DailyDiamonds = 101001, Pouch = 101002, Month = 101005, Energy = 103001, Lantern = 306002,
        Ten = 306003, Welcome = 399001;

    [Fact]
    public async Task ProductsAreBoughtWithinTheirLimits()
    {
        await using var world = new TestServer();
        using var poor = await world.Join();
        await poor.Refused(NOT_ENOUGH_MONEY, new ShopBuy(Lantern));
        using var player = await world.JoinRich();
        foreach (long unknown in new[] { 0L, 10200001 }) await player.Refused(UNKNOWN_SHOP, new ShopBuy(unknown));
        await player.Refused(INVALID_ACTION, new ShopBuy(Pouch));

        Assert.True((await Find(player, DailyDiamonds)).IsBuy);
        await player.Ask(new ShopBuy(DailyDiamonds));
        await player.Refused(SHOP_BUY_REACH_LIMIT, new ShopBuy(DailyDiamonds));
        var waiting = await Find(player, DailyDiamonds);
        Assert.Equal((false, 1), (waiting.IsBuy, waiting.CurrentCount));
        Assert.Equal(world.Clock.GetUtcNow().AddHours(12).ToUnixTimeMilliseconds(), waiting.ResetNextBuy);
        world.Clock.Wait(TimeSpan.FromHours(12));
        await player.Ask(new ShopBuy(DailyDiamonds));

        long energy = (await player.Ask(new MyInfo())).Energy;
        await player.Ask(new ShopBuy(Energy));
        Assert.Equal(energy + 60, player.Energy.Amount);
    }

    /// <summary>The game begins anew and shows the new prices first.</summary>
    [Fact]
    public async Task NobodyPaysAPriceThatNewContentMayHaveChanged()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        foreach (var paid in new MessageBase[] { new ShopBuy(Energy), new ExpandInventory(), new HeroRankUp(101) })
        {
            player.AssetVersion = "old";
            await player.Refused(DATA_VERSION_MISSMATCH, paid);
        }
    }

    [Fact]
    public async Task CratesGiveAsManyDrawsAsTheySay()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        var review = await player.Ask(new ShopReview(Welcome));
        Assert.Equal((0, 1), (review.RewardListFixed.Count, review.RewardListRandom.Count));
        await player.Refused(UNKNOWN_SHOP, new ShopReview(1));
        Assert.Equal(1100201, Assert.Single((await player.Ask(new ShopBuy(Welcome))).RewardList).ItemId);
        Assert.Equal(2, (await player.Ask(new GetCompactHeroList())).HeroList.Single(hero => hero.Id == 201).Rank);
        await player.Refused(SHOP_BUY_REACH_LIMIT, new ShopBuy(Welcome));

        for (int i = 0; i < 20; i++)
        {
            var owned = (await player.Ask(new GetCompactHeroList())).HeroList.Select(hero => hero.Id).ToHashSet();
            var rewards = (await player.Ask(new ShopBuy(Ten))).RewardList;
            Assert.Equal(10, rewards.Count);
            foreach (var hero in rewards.Where(reward => reward.ItemId > 1_100_000))
                Assert.True(owned.Add(hero.ItemId - 1_100_000), "Who is there already comes as shards.");
            Assert.Equal(owned.Count, (await player.Ask(new GetCompactHeroList())).HeroList.Count);
        }
    }

    [Fact]
    public async Task WhatAStoreHasSoldIsGivenOnce()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Refused(UNKNOWN_PURCHASE_STATE, Pay("", ""));
        await player.Refused(UNKNOWN_PURCHASE_STATE, new GooglePayment("""{"receipt":null}""", "TEST", "0.99", "0.99 TEST"));
        await player.Refused(UNKNOWN_PURCHASE_STATE, Pay("a", "vorsk.start", of: "vorsk.diamonds.chest"));
        await player.Refused(UNKNOWN_PRODUCT_PURCHASE, Pay("a", "vorsk.nothing"));
        await player.Ask(Pay("a", "vorsk.diamonds.pouch"));
        Assert.Equal(60, player.Items[Diamonds]);
        await player.Refused(PAYMENT_EXISTS, Pay("a", "vorsk.diamonds.pouch"));
        // Two games may both have offered it.
        await player.Ask(Pay("b", "vorsk.diamonds.pouch"));
        Assert.Equal(120, player.Items[Diamonds]);
        await player.Ask(new ApplePayment(Receipt("c", "vorsk.diamonds.jar"), "", "", ""));
        await player.Refused(PAYMENT_EXISTS, Pay("c", "vorsk.diamonds.jar"));
    }

    [Fact]
    public async Task ASubscriptionGivesSomethingForEachOfItsDays()
    {
        const int Others = 3;
        await using var world = new TestServer();
        using var player = await world.Join();
        Assert.Equal(10, (await player.Ask(Pay("first", "vorsk.diamonds.month"))).RewardList.Single().Num);
        // What a second game has sold beside it comes at once.
        await player.Ask(Pay("beside", "vorsk.diamonds.month"));
        Assert.Equal((1, 1), (await Waiting(), await Waiting(300)));
        var end = new DateTimeOffset(2026, 7, 31, 0, 0, 0, TimeSpan.Zero);
        Assert.Equal(end.ToUnixTimeMilliseconds(), (await Find(player, Month)).ResetNextBuy);
        world.Clock.Wait(TimeSpan.FromDays(9));
        Assert.Equal(10, await Waiting());
        world.Clock.Wait(TimeSpan.FromDays(20));
        Assert.Equal(30, await Waiting());
        world.Clock.Wait(TimeSpan.FromDays(1));
        await player.Ask(Pay("second", "vorsk.diamonds.month"));
        await player.Ask(new GetGiftList(50));
        Assert.Equal(31, world.Dump().Split('\n').Count(line => line.StartsWith("gift ", StringComparison.Ordinal)) - Others);

        async Task<int> Waiting(int number = 10) =>
            (await player.Ask(new GetGiftList(50))).DataList.Count(gift => gift.RewardId == Diamonds && gift.Quantity == number);
    }

    static async Task<ShopItemT> Find(Player player, long id) =>
        (await player.Ask(new ShopList())).ShopItemList.Single(item => item.ShopId == id);

    static GooglePayment Pay(string order, string product, string? of = null) =>
        new(Receipt(order, product, of), "TEST", "0.99", "0.99 TEST");

    static string Receipt(string order, string product, string? of = null) =>
        new StoreProduct { Id = product, Receipt = new StoreOrder(order, of ?? product).Write() }.Write();
}

using net.tamrel.vorsk.schema.debug;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

/// <summary>Somebody who presses everything, and sends what no game would send.</summary>
public sealed class RandomPlayerTests
{
    const int Requests = 5000;

    static readonly MasterTables Tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));
    static readonly long[] Hostile = [0, -1, 1, int.MaxValue, long.MinValue, long.MaxValue];
    static readonly string[] Texts = ["", " ", "AHOY", "'; DROP TABLE player; --", "%", "\0", "1", "2-0", new('x', 300)];

    readonly Random random = new(2026);
    readonly HashSet<string> paths = [];

    [Fact]
    public async Task NothingUpsetsTheServerAndBothSidesHaveTheSameNumbers()
    {
        await using var world = new TestServer();
        using var other = await world.Join("other");
        using var player = await world.Join();
        await player.Ask(new AnyMessage<RequestDebugAddDiamondT>("debug-add-diamond", new() { Quantity = 20_000 }));
        await player.Ask(new AnyMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = 1_000_000 }));
        await Compare(world, player, isFirst: true);
        for (int i = 0; i < Requests; i++)
        {
            var message = Next();
            paths.Add(message.Path.Trim('/'));
            var (result, _) = await player.Send(message);
            if (result == NETWORKCONSTANTS.ERROR) Assert.Fail($"Request {i}, {message.Path}: {world.Log}");
            await Compare(world, player);
            world.Clock.Wait(TimeSpan.FromSeconds(random.Next(600)));
        }
        string[] together = ["create-party", "view-match-result", "get-match-data"];
        string[] others = [.. together, "time", "register", "unbind-account", "my-info", "get-inventory"];
        var left = RequestTable.All.Select(request => request.Path).Except(paths).Except(others).ToList();
        Assert.True(left.Count == 0, $"Nobody sends {string.Join(", ", left)}: add it to {nameof(Next)} in this test");
    }

    /// <summary>What the notes told, and what the server tells when it is asked.</summary>
    static async Task Compare(TestServer world, Player player, bool isFirst = false)
    {
        var info = await player.Ask(new MyInfo());
        var items = (await player.Ask(new GetInventory())).Items.ToDictionary(item => item.ItemId, item => item.Num);
        if (isFirst)
        {
            (player.Energy, player.Experience, player.Level) = (new(info.Energy, info.LastUpdateEnergy), info.Exp, info.Level);
            player.Items.Clear();
            foreach (var (item, number) in items) player.Items[item] = number;
        }
        var energy = player.Energy.Renewed(world.Clock.GetUtcNow().ToUnixTimeMilliseconds(), info.EnergyCap, 300_000);
        Assert.Equal((info.Exp, info.Level), (player.Experience, player.Level));
        Assert.Equal(new Energy(info.Energy, info.LastUpdateEnergy), energy);
        Assert.Equal(items.OrderBy(item => item.Key), player.Items.Where(item => item.Value != 0).OrderBy(item => item.Key));
        Assert.Equal((info.Gem, info.Gold), (items.GetValueOrDefault(100001), items.GetValueOrDefault(100002)));
    }

    MessageBase Next() => random.Next(50) switch
    {
        0 => new HomeInfoMessage(),
        1 => new ChangeName(Text()),
        2 => new UpdateTutorial(Text(), Number(), Yes()),
        3 => new RedeemCode(Text()),
        4 => Yes() ? new GetHeroList() : new GetCompactHeroList(),
        5 => new GetHeroDetailMessage(Yes() ? 0 : Id([1, 2]), Hero()),
        6 => new HeroAcquire(Hero()),
        7 or 8 => new HeroLevel(Hero(), [(Item(), Number()), (800001, random.Next(3))]),
        9 => new HeroRankUp(Hero()),
        10 => new UnlockSkill(Skill(out long mod), mod),
        11 => new UpgradeSkill(Skill(out _) * 10 + 1, random.Next(4) == 0 ? Number() : 1),
        12 => new EquipSkill(Hero(), Skill(out long way), way),
        13 or 14 => new UpgradeGear(Id(Tables.Of<HeroGearMaster>().Select(gear => gear.Id)), random.Next(4) == 0 ? Number() : 1),
        15 => new GetUserTeamList(),
        16 => new UpdateUserTeam(Yes() ? $"2-{random.Next(6)}" : Text(), Hero(), Hero(), Hero()),
        17 => new PurchaseUserTeam(),
        18 => new ExpandInventory(),
        19 => new SellItem((int)Item(), Number()),
        20 => new ShopList([1, 2, 3, Number()]),
        21 => new ShopReview(Product()),
        22 or 23 or 24 or 25 => new ShopBuy(Product()),
        26 => new GooglePayment(Receipt(), "", "", ""),
        27 => new ApplePayment(Receipt(), "", "", ""),
        28 => new GetGiftList(Number()),
        29 => new ClaimGift(Text()),
        30 => new ClaimAllGift([$"{random.Next(50)}", $"{random.Next(50)}"]),
        31 => Yes() ? new GetTaskMessage() : new GetAvailableChallengeMessage(),
        32 => new ClaimTaskRewardMessage(Id(Tables.Of<TaskMaster>().Select(task => task.Id))),
        33 => Yes() ? new GetCompleteChallengeMessage() : new GetLoginBonus(),
        34 or 35 => new ClaimChallengeRewardMessage(Id(Tables.Of<ChallengeMaster>().Select(challenge => challenge.Id))),
        36 => new ClaimLoginBonus(Id([1])),
        37 => Yes() ? new GetDailyMissions() : new GetShowdownMissionMessage(),
        38 => new GetStoryMissions(random.Next(5)),
        39 or 40 => new StartMission(lastMission = Mission(), random.Next(5) == 0 ? Number() : 0),
        41 or 42 or 43 => new UpdateMissionResult(Yes() ? lastMission : Mission(), random.Next(-1, 5), Number(), [Hero()]),
        44 => new BlitzMission(Mission(), random.Next(12)),
        45 => new BattleContinueMessage(Yes() ? lastMission : Mission()),
        46 => Yes() ? new GetFriendList() : new GetFriendRequestList(),
        47 => Friend(),
        48 => Social(),
        _ => Shortcut(),
    };

    long lastMission;

    MessageBase Friend() => random.Next(5) switch
    {
        0 => new GetFriendRecommendedListMessage(Text()),
        1 => new SendFriendRequest(Id([1, 2])),
        2 => new ActOnFriendRequest(Id([1, 2]), Yes()),
        3 => new DeleteFriend(Id([1, 2])),
        _ => Yes() ? new SendSocialPoints(Id([1, 2])) : new ReceiveSocialPoints(Id([1, 2])),
    };

    MessageBase Social() => random.Next(4) switch
    {
        0 => new GetFriendSocialListMessage([Number()]),
        1 => new LoginSocial(Text()),
        2 => new LinkSocialAccount(Text()),
        _ => new ForceLinkSocialAccount(Text()),
    };

    MessageBase Shortcut() => random.Next(7) switch
    {
        0 => new AnyMessage<RequestDebugAddDiamondT>("debug-add-diamond", new() { Quantity = random.Next(-10, 1000) }),
        1 => new AnyMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = random.Next(-10, 10_000) }),
        2 => new AnyMessage<RequestDebugAddItemT>("debug-add-item", new() { ItemId1 = Item(), Quantity1 = random.Next(200) }),
        3 => new AnyMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = random.Next(-1, 3) }),
        4 => new AnyMessage<RequestDebugAddMilestoneT>("debug-add-milestone", new() { Num = Number() }),
        5 => new AnyMessage<RequestDbgLoginBonusT>("dbg-login-bonus", new()),
        _ => new AnyMessage<RequestDebugUnlockMissionT>("debug-unlock-mission", new() { MissionId = Mission() }),
    };

    bool Yes() => random.Next(2) == 0;
    string Text() => Texts[random.Next(Texts.Length)];
    int Number() => random.Next(3) == 0 ? (int)Math.Clamp(Id([]), int.MinValue, int.MaxValue) : random.Next(1, 5);

    /// <summary>Mostly one that there is.</summary>
    long Id(IEnumerable<long> known) =>
        known.ToArray() is { Length: > 0 } ids && random.Next(5) > 0
            ? ids[random.Next(ids.Length)]
            : Hostile[random.Next(Hostile.Length)];

    long Hero() => Id(Tables.Of<HeroMaster>().Select(hero => hero.Id));
    long Item() => Id(Tables.Of<ItemMaster>().Select(item => item.Id));
    long Product() => Id(Tables.Of<ShopMaster>().Select(product => product.Id));
    long Mission() => Id(Tables.Of<MissionMaster>().Select(mission => mission.Id).Where((_, index) => Yes() || index < 5));

    long Skill(out long mod)
    {
        var row = Tables.Of<HeroSkillMaster>()[random.Next(Tables.Of<HeroSkillMaster>().Count)];
        mod = random.Next(5) > 0 ? row.Id : Number();
        return row.GroupId;
    }

    string Receipt()
    {
        string product = Yes() ? "vorsk.diamonds.month" : "vorsk.start";
        return Yes()
            ? Text()
            : new StoreProduct { Id = product, Receipt = new StoreOrder($"{random.Next(5)}", product).Write() }.Write();
    }
}

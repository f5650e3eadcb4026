using net.tamrel.vorsk.schema.debug;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;
using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class MissionTests
{
    const long First = 101010101, Second = 101010201, Main = 101010501, AfterMain = 101010601;
    const long GoldDust = 201000001, Kiln = 301000001, Ticket = 900001;

    static readonly long[] Team = [101, 301, 401];

    [Fact]
    public async Task AWonMissionPaysAndOpensTheNext()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Refused(UNKNOWN_MISSION, new StartMission(-1, 0));
        await player.Refused(PREVIOUS_MISSION_IS_NOT_COMPLETE, new StartMission(Second, 0));
        await player.Refused(FEATURE_IS_NOT_UNLOCK, new StartMission(GoldDust, 0));
        await player.Refused(FEATURE_IS_NOT_UNLOCK, new StartMission(Kiln, 0));
        await player.Refused(INVALID_INPUT, new StartMission(First, 3));
        await player.Refused(INVALID_MISSION_RECORD, new UpdateMissionResult(First, 1, 0, []));

        await player.Ask(new StartMission(First, 0));
        Assert.Equal(60, player.Energy.Amount);
        await player.Refused(INVALID_MISSION_RECORD, new UpdateMissionResult(First, 3, 0, []));
        world.Clock.Wait(TimeSpan.FromMinutes(1));
        await player.Refused(INVALID_MISSION_RECORD, new UpdateMissionResult(Second, 3, 0, []));
        var result = await player.Ask(new UpdateMissionResult(First, eval: 3, kill: 12, [101, 0, 401]));
        Assert.Equal([Second], result.OpenedMisssionList);
        Assert.Equal((3, 6, 40, 240), (result.Eval, result.PlayerExp, result.HeroExp, result.Gold));
        Assert.Equal((540, 6), (player.Items[100002], player.Experience));
        Assert.Equal([40, 0, 40], (await player.Ask(new GetCompactHeroList())).HeroList.Select(hero => hero.Exp));

        await player.Refused(INVALID_MISSION_RECORD, new UpdateMissionResult(First, 3, 0, []));
        await player.Refused(MISSION_ALREADY_COMPLETED, new StartMission(First, 0));
        var chapters = (await player.Ask(new GetStoryMissions(1))).ChapterList;
        Assert.Equal([2, 0, 0], chapters.Select(chapter => chapter.MissionList.Count));
        await player.Refused(INVALID_INPUT, new GetStoryMissions(4));
    }

    /// <summary>The game then begins anew instead of the battle. One that was fought before still counts.</summary>
    [Fact]
    public async Task NobodyPaysForABattleThatNewContentPrevents()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        player.AssetVersion = "old";
        await player.Refused(DATA_VERSION_MISSMATCH, new StartMission(First, 0));
        await player.Ask(new StartMission(First, 0));
        player.AssetVersion = "old";
        await player.Refused(DATA_VERSION_MISSMATCH, new BattleContinueMessage(First));
        world.Clock.Wait(TimeSpan.FromMinutes(1));
        player.AssetVersion = "old";
        Assert.Equal(240, (await player.Ask(new UpdateMissionResult(First, eval: 3, kill: 12, Team))).Gold);
    }

    [Fact]
    public async Task ADefeatGivesNothingButItsFoesCountAndOneOfTheLessonsBelongsToNoMission()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        Assert.Equal(0, (await player.Ask(new UpdateMissionResult(1190, 0, 0, [401]))).Eval);
        await player.Ask(new StartMission(First, 0));
        var lost = await player.Ask(new UpdateMissionResult(First, eval: -1, kill: 5, Team));
        Assert.Equal((0, 0, 0), (lost.Eval, lost.PlayerExp, lost.LootList.Count));
        Assert.Equal(5, (await player.Ask(new GetTaskMessage())).DailyTaskList.Single(task => task.TaskId == 2).Progress);
        Assert.Equal((0, 60), (player.Experience, (await player.Ask(new MyInfo())).Energy));
        await player.Refused(INVALID_MISSION_RECORD, new BattleContinueMessage(First));
    }

    /// <summary>As with two games of one player.</summary>
    [Fact]
    public async Task ABattleCountsAlsoWhenAnotherOneWasBegunMeanwhile()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await Open(player, Main);
        await player.Ask(new StartMission(Main, 0));
        await player.Ask(new StartMission(GoldDust, 0));
        world.Clock.Wait(TimeSpan.FromMinutes(1));
        foreach (long mission in new[] { Main, GoldDust })
        {
            Assert.Equal(3, (await player.Ask(new UpdateMissionResult(mission, 3, 0, Team))).Eval);
            await player.Refused(INVALID_MISSION_RECORD, new UpdateMissionResult(mission, 3, 0, Team));
        }
    }

    [Fact]
    public async Task FallenHeroesGetUpForDiamonds()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Ask(new StartMission(First, 0));
        await player.Refused(NOT_ENOUGH_MONEY, new BattleContinueMessage(First));
        using var rich = await world.JoinRich();
        await rich.Ask(new StartMission(First, 0));
        await rich.Refused(INVALID_MISSION_RECORD, new BattleContinueMessage(Second));
        await rich.Ask(new BattleContinueMessage(First));
        Assert.Equal(100_000 - 20, rich.Items[100001]);
    }

    [Fact]
    public async Task EnergyIsPaidAtTheStartAndComesBackOneByOne()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        for (int i = 0; i < 11; i++) await player.Ask(new StartMission(First, 0));
        await player.Refused(NOT_ENOUGH_ENERGY, new StartMission(First, 0));
        world.Clock.Wait(TimeSpan.FromSeconds(5 * 300 + 299));
        Assert.Equal(5, (await player.Ask(new MyInfo())).Energy);
        world.Clock.Wait(TimeSpan.FromSeconds(1));
        await player.Ask(new StartMission(First, 0));
        world.Clock.Wait(TimeSpan.FromSeconds(6 * 300 + 299));
        await player.Ask(new StartMission(First, 0));
        // What the next one still has to wait doesn't begin anew with a payment.
        world.Clock.Wait(TimeSpan.FromSeconds(1));
        Assert.Equal(1, (await player.Ask(new MyInfo())).Energy);
        world.Clock.Wait(TimeSpan.FromDays(1));
        Assert.Equal(66, (await player.Ask(new MyInfo())).Energy);
    }

    [Fact]
    public async Task ANewLevelFillsTheEnergyUpAndLeavesWhatIsBeyond()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Ask(new StartMission(First, 0));
        foreach (int energy in new[] { 68, 168 })
        {
            await player.Ask(new AnyMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = 1 }));
            Assert.Equal(energy, player.Energy.Amount);
            await player.Get(ItemIds.Energy, 100);
        }
    }

    [Fact]
    public async Task MainMissionsGiveTheirHerosShardsFiveTimesADay()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await Open(player, Main);
        Assert.Equal(5, await ShardsLeft());
        for (int win = 1; win <= 6; win++) await Win(world, player, Main);
        Assert.Equal((5, 0), (player.Items[300101], await ShardsLeft()));
        world.Clock.Wait(TimeSpan.FromDays(1));
        Assert.Equal(5, await ShardsLeft());

        async Task<int> ShardsLeft() =>
            (await player.Ask(new GetStoryMissions(1))).ChapterList[0].MissionList.Single(mission =>
                mission.Id == Main).RemainShard;
    }

    [Fact]
    public async Task MissionsWonWithThreeStarsAreClearedForTickets()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await Open(player, Main);
        await player.Refused(UNKNOWN_MISSION, new BlitzMission(-1, 1));
        await player.Refused(INVALID_ENTRY_NUM, new BlitzMission(Main, 0));
        await player.Refused(INVALID_ENTRY_NUM, new BlitzMission(Main, 11));
        await player.Refused(MISSING_MAX_EVALUATION_RECORD, new BlitzMission(Main, 1));
        await Win(world, player, Main);
        // A worse win takes no star away.
        await Win(world, player, Main, kills: 30, eval: 1);
        await player.Refused(NOT_ENOUGH_CLEAR_TICKET, new BlitzMission(Main, 10));
        await player.Get(Ticket, 100);
        long energy = player.Energy.Amount, tickets = player.Items[Ticket];
        var heroes = await Experience();
        var cleared = await player.Ask(new BlitzMission(Main, 3));
        Assert.Equal((3, 3 * 100), (cleared.LootList.Count, cleared.Gold));
        Assert.Equal(energy - 18, player.Energy.Amount);
        Assert.InRange(player.Items[Ticket], tickets - 3, tickets + 3);
        Assert.Equal(heroes, await Experience());
        var foes = (await player.Ask(new GetTaskMessage())).DailyTaskList.Single(task => task.TaskId == 2);
        Assert.True(foes.CanClaim, "Four times 30 foes count.");
        await player.Ask(new BlitzMission(Main, 10));
        await player.Refused(NOT_ENOUGH_ENERGY, new BlitzMission(Main, 10));
        await Win(world, player, AfterMain);
        await player.Refused(INVALID_ACTION, new BlitzMission(AfterMain, 1));

        async Task<long[]> Experience() => [.. (await player.Ask(new GetCompactHeroList())).HeroList.Select(hero => hero.Exp)];
    }

    [Fact]
    public async Task DailyMissionsShareThreeTriesWhichCanBeFilledUp()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await Win(world, player, GoldDust);
        await player.Get(Ticket, 100);
        await player.Ask(new BlitzMission(GoldDust, 2));
        await player.Refused(NOT_ENOUGH_ENTRY_NUMBER, new StartMission(GoldDust + 1_000_000, 0));
        await player.Refused(NOT_ENOUGH_ENTRY_NUMBER, new BlitzMission(GoldDust, 1));
        await player.Ask(new ShopBuy(10300001));
        long diamonds = player.Items[100001];
        await player.Ask(new ShopBuy(10300001));
        Assert.Equal(diamonds, player.Items[100001]);
        var daily = await player.Ask(new GetDailyMissions());
        var group = Assert.Single(daily.MissionList);
        Assert.Equal((9, 3, 3), (group.MissionList.Count, group.EntryAvailable, group.EntryLimit));
        Assert.Equal(new DateTimeOffset(2026, 7, 2, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds(), daily.ResetTime);

        await player.Ask(new StartMission(GoldDust, 0));
        await player.Ask(new ShopBuy(10300001));
        Assert.Equal(diamonds, player.Items[100001]);
        Assert.Equal(2, (await player.Ask(new GetDailyMissions())).MissionList[0].EntryAvailable);
    }

    [Fact]
    public async Task EachVillainGivesLootThreeTimesADay()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        for (int win = 1; win <= 4; win++)
            Assert.Equal(win <= 3 ? 3 : 0, (await Win(world, player, Kiln)).LootList.Count);
        var villains = (await player.Ask(new GetShowdownMissionMessage())).MissionList;
        Assert.Equal([(0, 3), (3, 3)], villains.Select(villain => (villain.EntryAvailable, villain.MissionList.Count)));
        Assert.Single(villains, villain => villain.IsFeatured);
    }

    static async Task Open(Player player, long mission) =>
        await player.Ask(new AnyMessage<RequestDebugUnlockMissionT>("debug-unlock-mission", new() { MissionId = mission }));

    static async Task<ResponseEndMissionT> Win(TestServer world, Player player, long mission, int kills = 0, int eval = 3)
    {
        await player.Ask(new StartMission(mission, 0));
        world.Clock.Wait(TimeSpan.FromSeconds(30));
        return await player.Ask(new UpdateMissionResult(mission, eval, kills, Team));
    }
}

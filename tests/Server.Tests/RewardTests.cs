using net.tamrel.vorsk.schema.debug;
using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

/// <summary>The inbox, tasks, challenges and daily gifts.</summary>
public sealed class RewardTests
{
    const long Diamonds = 100001, Ticket = 900001;

    [Fact]
    public async Task GiftsAreClaimedOnceByTheirOwner()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        using var other = await world.Join("other");
        var gifts = (await player.Ask(new GetGiftList(50))).DataList;
        Assert.Equal([(Ticket, 5, 0), (Diamonds, 100, 0)], gifts.Select(gift => (gift.RewardId, gift.Quantity, gift.ExpiredAt)));
        await other.Refused(GIFT_NOT_FOUND, new ClaimGift(gifts[0].Id));
        await player.Refused(GIFT_NOT_FOUND, new ClaimGift("x"));
        await player.Refused(GIFT_NOT_FOUND, new ClaimAllGift([gifts[0].Id, "0"]));
        await player.Refused(GIFT_NOT_FOUND, new ClaimAllGift(Enumerable.Repeat("0", 50)));
        await player.Refused(INVALID_INPUT, new ClaimAllGift(Enumerable.Repeat("1", 51)));
        await player.Refused(GIFT_CLAIMED, new ClaimAllGift([gifts[0].Id, gifts[0].Id]));
        Assert.Equal(gifts[0].Id, (await player.Ask(new ClaimGift(gifts[0].Id))).ClaimedId);
        await player.Refused(GIFT_CLAIMED, new ClaimGift(gifts[0].Id));
        await player.Ask(new ClaimAllGift([gifts[1].Id]));
        Assert.Equal((5, 100), (player.Items[Ticket], player.Items[Diamonds]));
        Assert.Empty((await player.Ask(new GetGiftList(50))).DataList);
    }

    /// <summary>For whoever looks for a lost one.</summary>
    [Fact]
    public async Task TheLogTellsWhoGotWhatFromHisGifts()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Ask(new ChangeName("Mira"));
        await player.Ask(new ClaimAllGift((await player.Ask(new GetGiftList(50))).DataList.Select(gift => gift.Id)));
        Assert.Contains(
            $"Player {player.Id} (Mira) got 5 of item {Ticket}, 100 of item {Diamonds}: claim-all-gift SUCCESS", world.Log);
    }

    [Fact]
    public async Task CodesBringAGiftThatExpires()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Refused(PROMO_CODE_NOT_EXISTED, new RedeemCode("nothing"));
        // Each code counts once, however many others he has used.
        await player.Ask(new RedeemCode("SOCKS"));
        await player.Ask(new RedeemCode(" ahoy "));
        await player.Refused(CODE_ALREADY_REDEEMED, new RedeemCode("AHOY"));
        var gift = (await player.Ask(new GetGiftList(1))).DataList.Single();
        Assert.Equal((900001, 5), (gift.RewardId, gift.Quantity));
        world.Clock.Wait(TimeSpan.FromDays(30));
        Assert.Equal(2, (await player.Ask(new GetGiftList(50))).TotalElement);
        await player.Refused(GIFT_EXPIRED, new ClaimGift(gift.Id));
    }

    [Fact]
    public async Task TasksPayEachDayAndCountForTheWeek()
    {
        const long OpenCrate = 4, FirstMilestone = 101;
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Refused(UNKNOWN_TASK, new ClaimTaskRewardMessage(99));
        await player.Refused(TASK_IS_NOT_COMPLETED, new ClaimTaskRewardMessage(OpenCrate));
        for (int day = 1; day <= 4; day++)
        {
            await player.Ask(new ShopBuy(306001));
            await player.Ask(new ClaimTaskRewardMessage(OpenCrate));
            await player.Refused(ALREADY_CLAIMED, new ClaimTaskRewardMessage(OpenCrate));
            Assert.Equal((day * 10, day * 5), (player.Items[100003], player.Experience));
            var tasks = await player.Ask(new GetTaskMessage());
            Assert.Equal([6, 12, 18, 24, 30], tasks.MilestoneTaskList.Select(task => task.ProgressMax));
            Assert.Equal(day, tasks.MilestoneTaskList[0].Progress);
            world.Clock.Wait(TimeSpan.FromDays(1));
            // Then the server forgets what is long over, but not this week.
            await player.Ask(new HomeInfoMessage());
        }
        await player.Ask(new AnyMessage<RequestDebugAddMilestoneT>("debug-add-milestone", new() { Num = 2 }));
        await player.Ask(new ClaimTaskRewardMessage(FirstMilestone));
        await player.Refused(ALREADY_CLAIMED, new ClaimTaskRewardMessage(FirstMilestone));
        world.Clock.Wait(TimeSpan.FromDays(1));
        Assert.Equal(0, (await player.Ask(new GetTaskMessage())).MilestoneTaskList[0].Progress);
    }

    [Fact]
    public async Task ADailyMissionIsAskedForOnceTheyAreOpen()
    {
        const long winDailyMission = 6;
        await using var world = new TestServer();
        using var player = await world.Join();
        Assert.DoesNotContain((await player.Ask(new GetTaskMessage())).DailyTaskList, task => task.TaskId == winDailyMission);
        await player.Ask(new AnyMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = 4 }));
        Assert.Contains((await player.Ask(new GetTaskMessage())).DailyTaskList, task => task.TaskId == winDailyMission);
    }

    [Fact]
    public async Task ChallengesOpenOneAfterTheOther()
    {
        const long Level5 = 1111, Level10 = 1112;
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Refused(UNKNOWN_CHALLENGE, new ClaimChallengeRewardMessage(1));
        await player.Refused(CHALLENGE_IS_NOT_COMPLETED, new ClaimChallengeRewardMessage(Level5));
        await player.Ask(new AnyMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = 10 }));
        await player.Refused(CHALLENGE_IS_NOT_COMPLETED, new ClaimChallengeRewardMessage(Level10));
        await player.Ask(new ClaimChallengeRewardMessage(Level5));
        await player.Refused(ALREADY_CLAIMED, new ClaimChallengeRewardMessage(Level5));
        var open = (await player.Ask(new GetAvailableChallengeMessage())).ChallengeList;
        Assert.True(open.Single(challenge => challenge.Id == Level10).CanClaim);
        Assert.Equal(Level5, Assert.Single((await player.Ask(new GetCompleteChallengeMessage())).ChallengeList).Id);
    }

    [Fact]
    public async Task ChallengesCountWhatWasEverDone()
    {
        const long Anvil = 101, Skill = 10121, SecondWay = 101212, Weapon = 10161, Sixth = 101010601;
        const long FifthMissionWon = 101, Ranks = 1061, GearLevels = 1071, SkillLevels = 1081;
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await player.Raise(Anvil);
        foreach (long material in new[] { 500011, 600001 }) await player.Get(material, 100);
        await player.Ask(new UpgradeGear(Weapon, 1));
        await player.Ask(new UnlockSkill(Skill, SecondWay));
        // The missions before it count as won with one star.
        await player.Ask(new AnyMessage<RequestDebugUnlockMissionT>("debug-unlock-mission", new() { MissionId = Sixth }));
        world.Clock.Wait(TimeSpan.FromDays(1));
        var open = (await player.Ask(new GetAvailableChallengeMessage())).ChallengeList;
        Assert.All([FifthMissionWon, Ranks, GearLevels, SkillLevels],
            id => Assert.Equal((id, 1), (id, open.Single(challenge => challenge.Id == id).Progress)));
    }

    [Fact]
    public async Task DailyGiftsGoOnWhereTheyStoppedAndBeginAgainAfterSeven()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Refused(UNKNOWN_LOGIN_BONUS, new ClaimLoginBonus(9));
        foreach (int index in new[] { 0, 1, 2, 3, 4, 5, 6, 0 })
        {
            var bonus = Assert.Single((await player.Ask(new GetLoginBonus())).LoginBonusList);
            Assert.Equal((true, 7), (bonus.IsAbleToClaimNext, bonus.RewardList.Count));
            var claimed = await player.Ask(new ClaimLoginBonus(bonus.Id));
            Assert.Equal((index, bonus.RewardList[index].ItemId), (claimed.ClaimedIndex, claimed.RewardList.Single().ItemId));
            await player.Refused(ALREADY_CLAIMED, new ClaimLoginBonus(bonus.Id));
            world.Clock.Wait(TimeSpan.FromDays(index == 2 ? 5 : 1));
        }
    }
}

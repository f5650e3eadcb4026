using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.task;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What a player in his second week finds in his bag, his inbox and the shop.</summary>
public sealed class ShopSamples : SampleServer
{
    public int TriesLeft { get; set; } = 2;

    public ShopSamples()
    {
        On<GetInventory>(_ => Bag());
        On<GetGiftList>(_ => Gifts());
        On<GetTaskMessage>(_ => Tasks());
        On<GetAvailableChallengeMessage>(_ => new ResponseGetAvailableChallengeT
        {
            ChallengeList = [.. App.Tables.Of<ChallengeMaster>().Take(9).Select(Challenge)],
        });
        On<GetCompleteChallengeMessage>(_ => new ResponseGetCompletedChallengeT
        {
            ChallengeList = [.. App.Tables.Of<ChallengeMaster>().Skip(9).Take(2).Select(static row =>
                new ChallengeT { Id = row.Id, Progress = row.MetricGoalNum, ProgressMax = row.MetricGoalNum })],
        });
        On<GetDailyMissions>(_ => Daily());
        On<GetLoginBonus>(_ => new ResponseGetLoginBonusT { LoginBonusList = [Calendar(7), Calendar(30)] });
        On<ShopList>(list => new ResponseShopListT
        {
            ShopItemList =
                [.. App.Tables.Of<ShopMaster>().Where(row => list.Request.HeaderIdList.Contains(row.HeaderId)).Select(Offer)],
        });
    }

    static ResponseGetInventoryT Bag() => new()
    {
        Items = [.. App.Tables.Of<ItemMaster>().Where(item => item.InventoryTabId is not null)
            .Select((item, i) => new InventoryItemT { ItemId = item.Id, Num = 1 + i * i * 7 % 90 })],
        CurrentSlot = 26,
        UserSlotCap = 30,
        MaxSlot = 40,
        ExpandCost = 30,
    };

    /// <summary>One task can be taken, one is taken already; the week has reached its third reward.</summary>
    static ResponseGetTasksT Tasks()
    {
        var tasks = App.Tables.Of<TaskMaster>().ToLookup(static row => row.PeriodTypeId);
        return new()
        {
            DailyTaskList = [.. tasks[1].Select(static (row, i) => new TaskT
            {
                TaskId = row.Id,
                Progress = i is 0 or 3 ? row.MetricGoalNum : row.MetricGoalNum * (7 - i) / 9,
                ProgressMax = row.MetricGoalNum,
                CanClaim = i == 0,
            })],
            MilestoneTaskList = [.. tasks[2].Select(static (row,
                i) => new TaskT { TaskId = row.Id, Progress = 20, ProgressMax = row.MetricGoalNum, CanClaim = i == 2 })],
            DailyExpiredAt = In(5.2),
            MilestoneExpiredAt = In(53.2),
        };
    }

    ResponseGetDailyMissionT Daily() => new()
    {
        ResetTime = In(5.13),
        MissionList =
        [
            new()
            {
                EntryAvailable = TriesLeft,
                EntryLimit = 3,
                MissionList = [.. App.Tables.Of<MissionMaster>().Where(static row => row.WorldId > 10000)
                    .Select(static row => new LimitedMissionT
                    {
                        MissionId = row.Id,
                        Difficulty = row.Difficulty,
                        Eval = 4 - row.Difficulty - row.Difficulty / 3,
                    })],
            },
        ],
    };

    static ChallengeT Challenge(ChallengeMaster row, int place) => new()
    {
        Id = row.Id,
        Progress = place < 2 ? row.MetricGoalNum : row.MetricGoalNum * (10 - place) / 10,
        ProgressMax = row.MetricGoalNum,
        CanClaim = place < 2,
    };

    /// <summary>Three days are taken, and today's can be.</summary>
    static FbsLoginBonusT Calendar(int days)
    {
        long[] items = [900001, 800001, 100001, 1500001, 900001, 100003, 100001];
        return new()
        {
            Id = days,
            CurrentIndex = 2,
            IsAbleToClaimNext = true,
            NextClaimAt = In(11.4),
            RewardList = [.. Enumerable.Range(0, days)
                .Select(day => new FbsRewardT { ItemId = items[day % 7], Num = 5 + day * 10 })],
        };
    }

    static long In(double hours) => (long)(ServerClock.Now.AddHours(hours) - TimeUtil.Epoch).TotalMilliseconds;

    /// <summary>The free crate was opened this morning, and the embers are sold out.</summary>
    static ShopItemT Offer(ShopMaster row)
    {
        int bought = row.Id is 306001 or 201005 ? row.LimitCount ?? 0 : 0;
        return new()
        {
            ShopId = row.Id,
            Name = row.Name,
            ProductId = row.GoogleProductId,
            CostType = row.CostType,
            CostAmount = row.CostAmount ?? 0,
            HeaderId = row.HeaderId,
            SubHeaderId = row.SubHeaderId ?? 0,
            LimitType = row.LimitType ?? 0,
            LimitCount = row.LimitCount ?? 0,
            CurrentCount = bought,
            DisplayType = row.DisplayType ?? 0,
            IsBuy = bought == 0,
            ResetNextBuy = In(3.69),
            LineupCount = App.Tables.Of<ShopGroupMaster>().Group(row.GroupId).Sum(group => group.LineupCount),
        };
    }

    static GetGiftListResponseT Gifts()
    {
        (long Item, long Quantity, double Hours, long Status)[] gifts =
            [(1500001, 60, 3.5, 0), (300201, 15, 50, 0), (800002, 3, 150, 0), (900001, 5, 150, 0),
                (100001, 100, 0, 0), (100002, 2500, 300, 1)];
        return new()
        {
            DataList = [.. gifts.Select(gift => new ResponseUserGiftT
            {
                RewardId = gift.Item,
                Quantity = gift.Quantity,
                Status = gift.Status,
                ExpiredAt = gift.Hours == 0 ? 0 : In(gift.Hours),
            })],
            TotalElement = gifts.Length,
        };
    }
}

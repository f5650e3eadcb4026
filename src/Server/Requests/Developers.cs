using net.tamrel.vorsk.schema.debug;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Shortcuts for those who build the game.</summary>
static class Developers
{
    public static void AddDiamonds(Turn turn, RequestDebugAddDiamondT asked) => Add(turn, ItemIds.Diamonds, asked.Quantity);

    public static void AddGold(Turn turn, RequestDebugAddGoldT asked) => Add(turn, ItemIds.Gold, asked.Quantity);

    public static void AddItems(Turn turn, RequestDebugAddItemT asked)
    {
        Add(turn, asked.ItemId1, asked.Quantity1);
        Add(turn, asked.ItemId2, asked.Quantity2);
        Add(turn, asked.ItemId3, asked.Quantity3);
    }

    static void Add(Turn turn, long item, int number)
    {
        if (number == 0) return;
        if (number < 0) Turn.Refuse(INVALID_INPUT);
        if (turn.Tables.GetItemMaster(item) is null) Turn.Refuse(UNKNOWN_ITEM);
        turn.Purse.Give(new Reward(item, number));
    }

    /// <summary>As many levels more as there are.</summary>
    public static void AddPlayerLevels(Turn turn, RequestDebugAddPlayerLevelT asked)
    {
        long wanted = (long)turn.Purse.Level.Level + asked.Level;
        var reached = turn.Tables.Of<PlayerLevelMaster>().Last(level => level.Level <= Math.Max(1, wanted));
        turn.Purse.Gain(reached.NeedExp - turn.Purse.Experience);
    }

    /// <summary>Tasks of this week count as done.</summary>
    public static void AddMilestones(Turn turn, RequestDebugAddMilestoneT asked) =>
        turn.Counters.Raise(Metric.TasksClaimed, asked.Num);

    public static void RenewLoginBonus(Turn turn, RequestDbgLoginBonusT asked) =>
        turn.Database.Run($"UPDATE bonus SET claimed_on = '' WHERE player = {turn.Player}");

    /// <summary>All missions before it count as won, with one star.</summary>
    public static void UnlockMission(Turn turn, RequestDebugUnlockMissionT asked)
    {
        var own = turn.Missions;
        var mission = turn.Tables.GetMissionMaster(asked.MissionId) ?? throw new Refusal(UNKNOWN_MISSION);
        while (turn.Tables.GetMissionMaster(mission.OpenedBy) is { } before)
        {
            if (own.Eval(before.Id) == 0) own.Win(before, eval: 1, foes: 0);
            mission = before;
        }
    }
}

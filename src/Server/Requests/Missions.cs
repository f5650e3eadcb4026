using System.Globalization;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Missions fought alone. Their results come from the client, so they are only believed within bounds.</summary>
static class Missions
{
    /// <summary>Nobody wins sooner.</summary>
    const int ShortestWin = 5000;

    const int MostFoes = 500, MostClears = 10;

    static MissionMaster Find(Turn turn, long id) => turn.Tables.GetMissionMaster(id) ?? throw new Refusal(UNKNOWN_MISSION);

    public static ResponseStartMissionT Start(Turn turn, RequestStartMissionT asked)
    {
        var mission = Find(turn, asked.MissionId);
        turn.Missions.RequireOpen(mission);
        TakeTries(turn, mission, 1);
        var team = OwnTeams.Find(turn, asked.TeamIndex);
        turn.Purse.Pay(ItemIds.Energy, mission.EnergyCost ?? 0);
        turn.Database.Run($"""
            INSERT OR REPLACE INTO run (player, mission, heroes, started_at)
            VALUES ({turn.Player}, {mission.Id}, {string.Join(',', team.Heroes)}, {turn.Now})
            """);
        return new();
    }

    static void TakeTries(Turn turn, MissionMaster mission, int number)
    {
        if (mission.Type != MissionTypes.Daily) return;
        if (MissionLists.TriesLeft(turn) < number) Turn.Refuse(NOT_ENOUGH_ENTRY_NUMBER);
        turn.Counters.Raise(Limits.DailyTries, turn.Calendar.Today, number);
    }

    public static ResponseEndMissionT End(Turn turn, RequestUpdateMissionResultT asked)
    {
        int eval = Math.Clamp(asked.Eval, 0, 3);
        var run = turn.Database.First(
            $"SELECT heroes, started_at FROM run WHERE player = {turn.Player} AND mission = {asked.MissionId}",
            row => (Heroes: row.GetString(0), StartedAt: row.GetInt64(1)));
        // Lost battles of the lessons are told too, though they belong to no mission.
        if (run.Heroes is null && eval == 0) return Answer(Victory.None);
        if (run.Heroes is null || eval > 0 && turn.Now - run.StartedAt is >= 0 and < ShortestWin)
            Turn.Refuse(INVALID_MISSION_RECORD);

        turn.Database.Run($"DELETE FROM run WHERE player = {turn.Player} AND mission = {asked.MissionId}");
        var fought = asked.HeroId?.Where(hero => hero != 0).ToHashSet() ?? [];
        var team = run.Heroes.Split(',').Select(hero => long.Parse(hero, CultureInfo.InvariantCulture));
        var heroes = team.Where(hero => fought.Count == 0 || fought.Contains(hero));
        return Answer(
            Victory.Fought(turn, Find(turn, asked.MissionId), eval, Math.Clamp(asked.Kill, 0, MostFoes), heroes));
    }

    public static ResponseEndMissionT Answer(Victory victory) => new()
    {
        Eval = victory.Eval,
        PlayerExp = victory.PlayerExp,
        PlayerExpMultiple = 1,
        HeroExp = victory.HeroExp,
        HeroExpMultiple = 1,
        Gold = victory.Gold,
        GoldMultiple = 1,
        LootList = ToLoot(victory.Loot),
        OpenedMisssionList = victory.Opened,
    };

    public static List<LootT> ToLoot(IEnumerable<Reward> rewards) =>
        [.. rewards.Select(reward => new LootT { ItemId = reward.ItemId, Num = (int)reward.Num })];

    /// <summary>Fallen heroes get up again.</summary>
    public static void Continue(Turn turn, RequestBattleContinueT asked)
    {
        var room = turn.Realm.Rooms.Of(turn.Player);
        bool isTogether = room is not null && turn.Tables.GetMissionOfBattle(room.Room.Info.MissionID)?.Id == asked.MissionId;
        if (!isTogether
            && turn.Database.Number($"SELECT 1 FROM run WHERE player = {turn.Player} AND mission = {asked.MissionId}") is null)
            Turn.Refuse(INVALID_MISSION_RECORD);
        if (!isTogether)
        {
            turn.Purse.Pay(ItemIds.Diamonds, turn.Tables.GetFixedPrice(FixedPrices.ContinueAlone)!.Value);
            return;
        }
        Fees.Pay(turn, room!.Room.Info.MatchID, ItemIds.Diamonds, turn.Tables.GetFixedPrice(FixedPrices.ContinueTogether)!.Value);
        var revivals = room.Room.RevivalsOf(turn.Player);
        if (!revivals.Add()) Turn.Refuse(INVALID_MISSION_RECORD);
        turn.Database.Undone += revivals.Remove;
    }

    /// <summary>Wins without a fight, for those who have won with three stars.</summary>
    public static ResponseBlitzMissionT Blitz(Turn turn, RequestBlitzMissionT asked)
    {
        var mission = Find(turn, asked.MissionId);
        int number = asked.Number;
        if (number is < 1 or > MostClears) Turn.Refuse(INVALID_ENTRY_NUM);
        if (turn.Missions.Eval(mission.Id) < 3) Turn.Refuse(MISSING_MAX_EVALUATION_RECORD);
        if (mission is not ({ Type: MissionTypes.Story, NodeType: MissionTypes.MainNode } or { Type: MissionTypes.Daily }))
            Turn.Refuse(INVALID_ACTION);
        turn.Missions.RequireOpen(mission);
        turn.Purse.Pay(ItemIds.ClearTicket, (mission.ClearTicketNum ?? 1) * number);
        turn.Purse.Pay(ItemIds.Energy, (mission.EnergyCost ?? 0) * number);
        TakeTries(turn, mission, number);

        var clears = Enumerable.Range(0, number).Select(_ => Victory.Cleared(turn, mission)).ToList();
        return new()
        {
            Eval = 3,
            PlayerExp = clears.Sum(clear => clear.PlayerExp),
            PlayerExpMultiple = 1,
            HeroExpMultiple = 1,
            Gold = clears.Sum(clear => clear.Gold),
            GoldMultiple = 1,
            LootList = [.. clears.Select(clear => new LootListT { List = ToLoot(clear.Loot) })],
        };
    }
}

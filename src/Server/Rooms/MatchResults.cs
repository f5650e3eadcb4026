using System.Globalization;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What battles of several players have brought. It is given when they end, and told when the players ask.</summary>
static class MatchResults
{
    /// <param name="result">Null for a battle that couldn't begin or go on.</param>
    public static void Keep(Realm realm, BattleRoomInfoData info, Seat[] seats, MissionMaster mission, GameFinishedData? result)
    {
        realm.Change(seats[0].Account, turn =>
        {
            if (result is not null) Fees.KeepEnergy(turn, info.MatchID, mission.EnergyCost ?? 0);
            Fees.GiveBack(turn, info.MatchID);
            foreach (var seat in seats)
            {
                int revivals = seat.Revivals.End();
                if (result is null) continue;
                Fees.TakeForRevivals(turn.For(seat.Account), revivals);
                Keep(turn.For(seat.Account), info.MatchID, mission, Reward(turn.For(seat.Account), seat, mission, result));
            }
            return true;
        });
    }

    static Victory Reward(Turn turn, Seat seat, MissionMaster mission, GameFinishedData result)
    {
        uint record = seat.Player.HeroList[0].HeroID;
        int foes = result.Heroes.FirstOrDefault(hero => hero.HeroId == record)?.KillCount ?? 0;
        return Victory.Fought(turn, mission, Math.Max((int)result.Result, 0), foes, [turn.Tables.GetHeroMetaID(record)]);
    }

    static void Keep(Turn turn, string match, MissionMaster mission, Victory victory) => turn.Database.Run($"""
        INSERT INTO match_result (match, player, mission, eval, exp, hero_exp, loot)
        VALUES ({match}, {turn.Player}, {mission.Id}, {victory.Eval}, {victory.PlayerExp}, {victory.HeroExp},
          {Write(victory.Loot)})
        """);

    /// <summary>Null for a match that this player wasn't in, or that isn't over.</summary>
    public static Victory? Find(Turn turn, string? match) => turn.Database.First(
        $"SELECT eval, exp, hero_exp, loot FROM match_result WHERE match = {match} AND player = {turn.Player}",
        row => new Victory(row.GetInt32(0), row.GetInt64(1), row.GetInt64(2), Read(row.GetString(3)), []));

    static string Write(IEnumerable<Reward> loot) => string.Join(',', loot.Select(reward => $"{reward.ItemId}:{reward.Num}"));

    static List<Reward> Read(string loot) =>
    [
        .. loot.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(reward => reward.Split(':'))
            .Select(reward => new Reward(Number(reward[0]), Number(reward[1]))),
    ];

    static long Number(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}

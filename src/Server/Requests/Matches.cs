using KelGameLogic;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.battle;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Battles of several players, as far as players ask about them.</summary>
static class Matches
{
    /// <summary>
    /// The rewards were given when the battle ended; here the client hears of them, and the host of his energy.
    /// </summary>
    /// <returns>The same fields as the result of a battle fought alone.</returns>
    public static ResponseEndMissionT View(Turn turn, RequestViewMatchResultT asked)
    {
        if (MatchResults.Find(turn, asked.MatchId) is not { } result)
        {
            var room = Find(turn, asked.MatchId) ?? throw new Refusal(MATCH_NOT_EXISTED);
            throw room.Trouble ?? (Exception)new Refusal(MATCH_IS_NOT_STARTED);
        }
        turn.Purse.Tell(result.Loot);
        return Missions.Answer(result);
    }

    static BattleRoom? Find(Turn turn, string? match) =>
        turn.Realm.Rooms.Find(match)?.Room is { } room && room.Seats.Any(seat => seat.Account == turn.Player) ? room : null;

    public static ResponseGetMatchDataT Data(Turn turn, RequestGetMatchDataT asked)
    {
        var info = Find(turn, asked.MatchId)?.Info ?? throw new Refusal(MATCH_NOT_EXISTED);
        return new()
        {
            MatchId = info.MatchID,
            MissionId = turn.Tables.GetMissionOfBattle(info.MissionID)!.Id,
            PlayerList = [.. info.PlayerInfoDataList.Select(Show)],
        };
    }

    static MatchPlayerDataT Show(PlayerInfoData player) => new()
    {
        PlayerId = Convert.ToInt64(player.FriendID, null),
        PlayerName = player.UserName,
        PlayerLv = (int)player.PlayerRank,
        SelHeroes = [.. player.HeroList.Select(Show)],
    };

    static MatchHeroDataT Show(HeroData hero) => new()
    {
        SelHeroId = hero.HeroID,
        SelHeroLv = (int)hero.HeroLevel,
        SelHeroRank = (int)hero.HeroRank,
        PassiveList = [.. hero.GearList.Select(ShowGear)],
        SkillList = [.. hero.SkillList.Select(ShowSkill)],
    };

    static MatchPassiveDataT ShowGear(ActionInfoData gear) => new() { ActionId = gear.ActionID, Level = (int)gear.ActionLevel };

    static MatchSkillDataT ShowSkill(ActionInfoData skill) => new() { ActionId = skill.ActionID, Level = (int)skill.ActionLevel };
}

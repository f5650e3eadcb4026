using System.Security.Cryptography;
using KelGameLogic;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Who fights where: made from what the server knows of the players, not from what they say.</summary>
static class RoomInfos
{
    public static BattleRoomInfoData Of(Turn turn, Party party, MissionMaster mission, string match) => new()
    {
        RoomID = party.Id,
        MatchID = match,
        MissionID = (uint)(mission.ClientMissionId ?? 0),
        RandomSeed = RandomNumberGenerator.GetInt32(int.MaxValue),
        PlayerInfoDataList = [.. party.Members.Select((member, index) =>
            Player(turn.For(member.Player), member, (uint)index + 1))],
    };

    static PlayerInfoData Player(Turn turn, PartyMember member, uint number) => new()
    {
        PlayerID = number,
        FriendID = member.Id,
        UserName = member.Name,
        PlayerRank = (uint)turn.Purse.Level.Level,
        HeroList = [Hero(turn.Tables, turn.Heroes.InFull([turn.Heroes.Find(member.Hero.HeroId)!])[0])],
    };

    static HeroData Hero(MasterTables tables, UserHeroT hero) => new()
    {
        HeroID = tables.GetHeroMstID(hero.Id),
        HeroLevel = (uint)hero.Level,
        HeroRank = (uint)hero.Rank,
        SkillList = [.. tables.GetSkillActions(hero).Select(skill => new ActionInfoData(skill.ActionId, skill.Level))],
        GearList = [.. tables.GetGearActions(hero).Select(gear => new ActionInfoData(gear.ActionId, gear.Level))],
    };
}

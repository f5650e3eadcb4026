using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A battle for which nobody has to own anything: heroes as strong as players have them when they come to the mission.</summary>
public static class TrialRoom
{
    const int GearPieces = 4, FirstGear = 61, ActionsPerHero = 100;

    public static BattleRoomInfoData Create(MstDataManager data, uint mission, IEnumerable<uint> heroes, bool autoPlay)
    {
        uint level = RecommendedLevel(data, mission);
        return new()
        {
            MissionID = mission,
            RoomID = BattleRoomInfoData.SINGLE_PLAYER_ROOM_ID,
            IsAutoPlay = autoPlay,
            PlayerInfoDataList = [new() { PlayerID = 1, HeroList = [.. heroes.Select(hero => Raise(data, hero, level))] }],
        };
    }

    /// <summary>That of the first foes.</summary>
    public static uint RecommendedLevel(MstDataManager data, uint mission) =>
        (uint)data.GetData<MissionData>(mission)!.GetLevels(data)[0].Nodes.Values.OfType<SpawnCreepNodeData>().First().Creeps[0].LevelIndex + 1;

    /// <summary>A hero with as much mastery, skill and gear as players have at its level.</summary>
    public static HeroData Raise(MstDataManager data, uint hero, uint level)
    {
        uint skill = 1 + (level - 1) / 6, gear = 1 + (level - 1) / 3;
        return new()
        {
            HeroID = hero,
            HeroLevel = level,
            HeroMastery = skill,
            SkillList = [.. data.GetData<HeroMstData>(hero)!.ActiveSkillIds.Select(action => new ActionInfoData(action, skill))],
            GearList = [.. Enumerable.Range(FirstGear, GearPieces).Select(piece => new ActionInfoData(hero * ActionsPerHero + (uint)piece, gear))],
        };
    }
}

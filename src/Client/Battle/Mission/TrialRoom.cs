using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// A battle for which nobody has to own anything: heroes as strong as players have them when they come to the mission.
/// </summary>
public static class TrialRoom
{
    const int GearPieces = 4, FirstGear = 61, ActionsPerHero = 100;

    /// <summary>The hero levels at which skills can be improved.</summary>
    static readonly uint[] skillSteps = [8, 16, 26, 38, 50];

    /// <summary>Numbers up to this mean the first missions of the story.</summary>
    const uint ShortNumbers = 100, FirstMission = 1101;

    /// <summary>The boss of the lessons, whom heroes meet as they begin.</summary>
    const uint FirstBoss = 1191;

    /// <summary>Players who aren't there.</summary>
    static readonly string[] names = ["Ann", "Kim", "Robin"];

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

    /// <summary>The mission that a developer means by a number.</summary>
    public static uint MissionOf(uint number) => number is > 0 and < ShortNumbers ? FirstMission + number - 1 : number;

    /// <summary>The same for several players with a hero each. The first one sits here.</summary>
    public static BattleRoomInfoData CreateTogether(MstDataManager data, uint mission, IEnumerable<uint> heroes)
    {
        uint level = RecommendedLevel(data, mission);
        var account = App.UserData.AccountLogin;
        return new()
        {
            MissionID = mission,
            RoomID = $"{Guid.NewGuid()}",
            RandomSeed = 1,
            PlayerInfoDataList =
            [
                .. heroes.Select((hero, index) => new PlayerInfoData
                {
                    PlayerID = (uint)index + 1,
                    FriendID = index == 0 ? $"{account.UserID}" : $"simulated {index}",
                    UserName = index == 0 && account.DisplayName.Length > 0 ? account.DisplayName : names[index % names.Length],
                    HeroList = [Raise(data, hero, level)],
                }),
            ],
        };
    }

    /// <summary>
    /// The level that heroes should have: what a win teaches them grows with it. Outside the story it is that of the first foes.
    /// </summary>
    public static uint RecommendedLevel(MstDataManager data, uint mission)
    {
        if (mission == FirstBoss) return 1;
        var tables = UIDatamanager.Instance.Tables;
        if (tables.GetMissionOfBattle(mission) is { } master)
            return (uint)(master.HeroExp / tables.Of<MissionMaster>()[0].HeroExp)!;
        return (uint)data.GetData<MissionData>(mission)!.GetLevels(data)[0].Nodes.Values.OfType<SpawnCreepNodeData>()
            .First().Creeps[0].LevelIndex + 1;
    }

    /// <summary>A hero with the rank, skills and gear that players have at its level.</summary>
    public static HeroData Raise(MstDataManager data, uint hero, uint level)
    {
        uint rank = 1 + (level - 1) / 10, gear = 1 + (level - 1) / 3, skill = 1 + (uint)skillSteps.Count(step => level >= step);
        return new()
        {
            HeroID = hero,
            HeroLevel = level,
            HeroRank = rank,
            SkillList = [.. data.GetData<HeroMstData>(hero)!.ActiveSkillIds.Select(action => new ActionInfoData(action, skill))],
            GearList = [.. Enumerable.Range(FirstGear, GearPieces)
                .Select(piece => new ActionInfoData(hero * ActionsPerHero + (uint)piece, gear))],
        };
    }
}

using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>The missions in their three difficulties.</summary>
sealed class MissionTables(MasterDraft draft, MasterSources sources, Growth growth, Goods goods)
{
    const int ZonesToMain = 5, LastZone = 10;

    static readonly string[] difficulties = ["#EASY", "#NORMAL", "#HARD"];

    readonly LootTables loot = new(draft, sources, goods);
    readonly IReadOnlyList<AdviceRow> advice = sources.Read<AdviceRow>("advice");

    public void Add(IReadOnlyList<HeroRow> heroes)
    {
        long? opener = null;
        for (int difficulty = 1; difficulty <= difficulties.Length; difficulty++)
            foreach (var row in sources.Read<StoryRow>("story")) opener = AddStory(row, difficulty, opener);
        foreach (var row in sources.Read<DailyRow>("daily"))
            for (int difficulty = 1; difficulty <= difficulties.Length; difficulty++) AddDaily(row, difficulty);
        foreach (var row in advice)
            foreach (var hero in heroes.Where(hero => hero.Class == row.Class))
                draft.Add(row.Place, new RecommendedHeroMaster { GroupId = row.Group, HeroId = hero.Id });
    }

    /// <summary>Each mission opens the next one, and the last one the next difficulty.</summary>
    long AddStory(StoryRow row, int difficulty, long? opener)
    {
        bool isMain = row.Zone % ZonesToMain == 0;
        string kind = isMain ? "main" : "small";
        var mission = Add(row, 101000000 + row.Chapter * 10000 + row.Zone * 100 + difficulty, difficulty, kind);
        (mission.Type, mission.GroupId, mission.NodeType, mission.OpenedBy) =
            (MissionTypes.Story, 100 + row.Chapter, isMain ? MissionTypes.MainNode : MissionTypes.SmallNode, opener);
        (mission.WorldId, mission.ChapterId, mission.ZoneId) = (1, row.Chapter, row.Zone);
        mission.ClientMissionId = difficulty == 1 ? row.Battle : 2000 * difficulty + row.Chapter * 100 + row.Zone;
        if (difficulty == 1 && row.Zone == 1)
            (mission.DialogueType, mission.DialogueGroupId) = (StoryTables.Before, 1001 + row.Chapter * 10);
        if (difficulty == 1 && row.Zone == LastZone)
            (mission.DialogueType, mission.DialogueGroupId) = (StoryTables.After, 1002 + row.Chapter * 10);
        loot.Add(row.Place, mission, kind, GoldOf(row, difficulty), row.Material);
        if (isMain)
            loot.AddShards(row.Place, mission,
                difficulty switch { 1 => row.ShardsEasy, 2 => row.ShardsNormal, _ => row.ShardsHard });
        return mission.Id;
    }

    void AddDaily(DailyRow row, int difficulty)
    {
        var mission = Add(row, row.Group * 1000000 + difficulty, difficulty, row.Kind);
        (mission.Type, mission.GroupId, mission.WorldId, mission.ClientMissionId) =
            (row.Type, row.Group, row.World, row.Battle + difficulty - 1);
        if (row.Type == MissionTypes.Daily) mission.NodeType = MissionTypes.MainNode;
        loot.Add(row.Place, mission, row.Kind, GoldOf(row, difficulty), material: "");
    }

    MissionMaster Add(IMissionRow row, long id, int difficulty, string kind)
    {
        int level = LevelOf(row, difficulty), energy = loot.Find(row.Place, kind, difficulty).Energy;
        var mission = new MissionMaster
        {
            Id = id,
            Name = $"#mission_name_{row.Battle}",
            Description = difficulties[difficulty - 1],
            Difficulty = difficulty,
            EnergyCost = energy,
            PlayerExp = energy,
            HeroExp = sources.Numbers.HeroExp * level,
            LootId = id,
            ClearTicketNum = 1,
            RecommendedPower = Growth.Tidy(sources.Numbers.Power * growth.ExpectedStrength(level)),
            RecommendedHeroGroupId = advice.FirstOrDefault(one => one.Scripts.Split(' ').Contains(row.Script))?.Group,
        };
        draft.Add(row.Place, mission);
        return mission;
    }

    int GoldOf(IMissionRow row, int difficulty) => sources.Numbers.Gold + sources.Numbers.GoldByLevel * LevelOf(row, difficulty);

    static int LevelOf(IMissionRow row, int difficulty) => difficulty switch { 1 => row.Easy, 2 => row.Normal, _ => row.Hard };
}

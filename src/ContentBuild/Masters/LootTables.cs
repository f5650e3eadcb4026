using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What missions give.</summary>
sealed class LootTables(MasterDraft draft, MasterSources sources, Goods goods)
{
    const int GivenByMission = 1;

    readonly IReadOnlyList<LootRow> rows = sources.Read<LootRow>("loot");

    public LootRow Find(Place place, string kind, int difficulty) =>
        rows.FirstOrDefault(row => row.Kind == kind && row.Difficulty == difficulty)
            ?? throw place.Fault($"loot.csv lacks '{kind}' of difficulty {difficulty}");

    public void Add(Place place, MissionMaster mission, string kind, int gold, string material)
    {
        var row = Find(place, kind, mission.Difficulty);
        var given = goods.Read(row.Place, row.Always, gold, material).Concat(goods.Read(row.Place, row.Drawn, gold, material));
        Add(row.Place, mission, part: 1, given, new() { LineupCount = row.Draws ?? 0 });
    }

    /// <summary>Shards of one hero, a few times a day.</summary>
    public void AddShards(Place place, MissionMaster mission, int? hero) =>
        Add(place, mission, part: 2, goods.Read(place, $"shards-{hero} 1"),
            new() { LineupLimitType = MissionQueries.DailyLimit, LineupLimit = sources.Numbers.ShardWins });

    void Add(Place place, MissionMaster mission, int part, IEnumerable<Good> given, LootMaster loot)
    {
        loot.Id = loot.RewardGroupId = mission.Id * 10 + part;
        loot.GroupId = mission.Id;
        draft.Add(place, loot);
        ItemTables.AddReward(draft, place, loot.Id, GivenByMission, given);
    }
}

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>What the next step of a hero costs. There is no cost where there is no further step.</summary>
public static class HeroCosts
{
    public const int MaxGearLevel = 20, MaxModLevel = 6;

    /// <summary>Of a hero whom the player doesn't have yet.</summary>
    public static Cost Recruit(MasterTables tables, HeroMaster hero) =>
        new(Shards(hero, new HeroGrowth(tables, hero).Rank(1)?.ShardCost ?? 0));

    public static Cost? NextRank(MasterTables tables, HeroMaster hero, long rank) =>
        rank < HeroGrowth.MaxRank && new HeroGrowth(tables, hero).Rank((int)rank + 1) is { } row
            ? new(Shards(hero, row.ShardCost), Need.Gold(row.GoldCost))
            : null;

    /// <summary>What a piece of gear gives and costs at a level.</summary>
    public static HeroGearGrowthMaster? Gear(MasterTables tables, long gearId, int level) =>
        tables.Of<HeroGearGrowthMaster>().Group(gearId).LastOrDefault(row => row.Level == level);

    public static Cost? NextGearLevel(MasterTables tables, long gearId, int level) =>
        level < MaxGearLevel && Gear(tables, gearId, level + 1) is { } row
            ? new([Need.HeroLevel(row.MinHeroLevel ?? 0), Need.Gold(row.GoldCost ?? 0),
                .. Items((row.Item1Id, row.Item1Num), (row.Item2Id, row.Item2Num), (row.Item3Id, row.Item3Num), (row.Item4Id, row.Item4Num))])
            : null;

    /// <summary>The first level of a way to use a skill, which is learned; the further ones cost gold alone.</summary>
    public static Cost? NextModLevel(MasterTables tables, HeroSkillMaster mod, int level)
    {
        if (level < 1)
            return new([Need.HeroLevel(mod.MinHeroLevel), Need.Gold(mod.GoldCost ?? 0),
                .. Items((mod.Item1Id, mod.Item1Num), (mod.Item2Id, mod.Item2Num), (mod.Item3Id, mod.Item3Num), (mod.Item4Id, mod.Item4Num))]);
        var row = level < MaxModLevel ? tables.Of<HeroSkillGrowthMaster>().Group(mod.SkillGrowthId).LastOrDefault(row => row.Level == level + 1) : null;
        return row is null ? null : new(Need.Gold(row.GoldCost ?? 0), Need.HeroLevel(row.MinHeroLevel));
    }

    /// <summary>Nobody holds those of a hero without any.</summary>
    static Need Shards(HeroMaster hero, int number) => new(hero.ShardId ?? -1, number);

    static IEnumerable<Need> Items(params (long? Id, long? Number)[] rows) =>
        rows.Where(static row => row.Id is > 0).Select(static row => new Need(row.Id!.Value, row.Number ?? 0));
}

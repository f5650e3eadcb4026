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

    /// <summary>How many shards the next rank needs; 0 when there is none.</summary>
    public static long NextRankShards(MasterTables tables, HeroMaster hero, long rank) =>
        NextRank(tables, hero, rank)?.Materials.FirstOrDefault().Number ?? 0;

    /// <summary>What a piece of gear gives and costs at a level.</summary>
    public static HeroGearGrowthMaster? Gear(MasterTables tables, long gearId, int level) =>
        tables.Of<HeroGearGrowthMaster>().Group(gearId).LastOrDefault(row => row.Level == level);

    public static Cost? NextGearLevel(MasterTables tables, long gearId, int level) =>
        level < MaxGearLevel && Gear(tables, gearId, level + 1) is { } row
            ? row.CostAt(row.MinHeroLevel ?? 0)
            : null;

    /// <summary>The first level of a way to use a skill, which is learned; the further ones cost gold alone.</summary>
    public static Cost? NextModLevel(MasterTables tables, HeroSkillMaster mod, int level)
    {
        if (level < 1) return mod.CostAt(mod.MinHeroLevel);
        var row = level < MaxModLevel
            ? tables.Of<HeroSkillGrowthMaster>().Group(mod.SkillGrowthId).LastOrDefault(row => row.Level == level + 1)
            : null;
        return row is null ? null : new(Need.Gold(row.GoldCost ?? 0), Need.HeroLevel(row.MinHeroLevel));
    }

    /// <summary>Nobody holds those of a hero without any.</summary>
    static Need Shards(HeroMaster hero, int number) => new(hero.ShardId ?? -1, number);
}

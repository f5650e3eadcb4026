namespace Tamrel.Vorsk.GameData.Model;

/// <summary>
/// Finds heroes by the numbers that stand for them: their id, that of their battle record and that of their shards.
/// </summary>
public static class HeroQueries
{
    public static HeroMaster? GetHeroMaster(this MasterTables tables, long? heroId) => tables.Of<HeroMaster>().Find(heroId);

    /// <summary>The id of the hero with this battle record; 0 if there is none.</summary>
    public static long GetHeroMetaID(this MasterTables tables, uint heroMstId) =>
        tables.Of<HeroMaster>().FirstOrDefault(hero => hero.HeroBundleId == heroMstId)?.Id ?? 0;

    /// <summary>The battle record of a hero; 0 if there is none.</summary>
    public static uint GetHeroMstID(this MasterTables tables, long heroId) =>
        (uint)(tables.GetHeroMaster(heroId)?.HeroBundleId ?? 0);

    /// <summary>The hero whose shards an item is; null for any other item.</summary>
    public static HeroMaster? GetHeroOfShard(this MasterTables tables, long itemId) =>
        tables.Of<HeroMaster>().LastOrDefault(hero => hero.ShardId == itemId);
}

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>How a hero rises: by experience from level to level, by shards from rank to rank.</summary>
public sealed class HeroGrowth(MasterTables tables, HeroMaster hero)
{
    public const int MaxRank = 6;

    /// <summary>In the order of the levels.</summary>
    readonly List<HeroLevelMaster> levels = [.. tables.Of<HeroLevelMaster>().Group(hero.HeroLevelId)
        .OrderBy(static row => row.Level)];

    public int LevelAt(long exp) => levels.FindLast(row => row.NeedExp <= exp)?.Level ?? 1;

    /// <summary>The experience at which a level begins; null beyond the last one.</summary>
    public long? ExpOf(int level) => levels.Find(row => row.Level == level)?.NeedExp;

    /// <summary>How much of the way to the next level is done, from 0 to 1; all of it at the last one.</summary>
    public float ShareAt(long exp)
    {
        int level = LevelAt(exp);
        long begin = ExpOf(level) ?? 0;
        return ExpOf(level + 1) is { } end && end > begin ? Math.Clamp((float)(exp - begin) / (end - begin), 0, 1) : 1;
    }

    /// <summary>The price of a rank, and how far it lets a hero rise; null beyond the last one.</summary>
    public HeroRankCostMaster? Rank(int rank) =>
        tables.Of<HeroRankCostMaster>().Group(hero.HeroRankCostId).LastOrDefault(row => row.Rank == rank);

    /// <summary>The highest level that a rank allows.</summary>
    public int MaxLevel(int rank) => Rank(rank)?.HeroMaxLevel ?? 0;

    /// <summary>Experience that a hero of this rank can have; more is lost.</summary>
    public long MaxExp(int rank) => ExpOf(MaxLevel(rank)) ?? 0;
}

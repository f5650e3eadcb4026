using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What levels and ranks need and give. All heroes share one group of each table.</summary>
static class LevelTables
{
    public const int SharedGroup = 1;

    public static void Add(MasterDraft draft, MasterSources sources, Growth growth)
    {
        AddLevels(draft, sources.Start("numbers"), sources.Numbers, growth);
        int shards = 0;
        foreach (var row in sources.Read<RankRow>("ranks")) AddRank(draft, row, shards += row.Shards, growth);
    }

    static void AddLevels(MasterDraft draft, Place place, Numbers numbers, Growth growth)
    {
        long playerExp = 0, heroExp = 0;
        for (int level = 1; level <= numbers.Levels; level++)
        {
            int energy = numbers.EnergyCap + numbers.EnergyCapByLevel * level;
            draft.Add(place, new PlayerLevelMaster { Level = level, NeedExp = playerExp, MaxEnergy = energy });
            playerExp += (long)Math.Round(numbers.PlayerStep + numbers.PlayerStepByCube * Math.Pow(level, 3));
            draft.Add(place, new HeroLevelMaster { GroupId = SharedGroup, Level = level, NeedExp = heroExp });
            heroExp += Growth.Tidy(numbers.HeroExp * level * (numbers.HeroWins
                + numbers.HeroWinsBySquare * Math.Pow(Math.Max(0, level - 5), 2)));
            draft.Add(place, Raise(new HeroLevelGrowthMaster { Level = level }, growth.Strength(level, rank: 1, gear: 0)));
        }
    }

    /// <param name="shards">Of all ranks up to this one.</param>
    static void AddRank(MasterDraft draft, RankRow row, int shards, Growth growth)
    {
        draft.Add(row.Place, new HeroRankCostMaster
        {
            GroupId = SharedGroup,
            Rank = row.Rank,
            HeroMaxLevel = row.Levels,
            GoldCost = row.Gold,
            ShardCost = row.Shards,
        });
        double times = Math.Round(growth.Strength(level: 1, row.Rank, gear: 0), 1);
        draft.Add(row.Place, Raise(new HeroRankGrowthMaster { Rank = row.Rank }, times));
        draft.Add(row.Place, new HeroRankToShardNumMaster { Rank = row.Rank, ShardNum = shards });
    }

    /// <summary>All that a hero can grows alike.</summary>
    static T Raise<T>(T step, double times) where T : GrowthMaster
    {
        step.GroupId = SharedGroup;
        step.Hp = step.PhysicalAttack = step.DigitalAttack = step.PhysicalDefense = step.DigitalDefense = times;
        return step;
    }
}

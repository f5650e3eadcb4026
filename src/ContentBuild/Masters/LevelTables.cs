using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What levels and ranks need and give. All heroes share one group of each table.</summary>
static class LevelTables
{
    public const int SharedGroup = 1;

    public static void Add(MasterDraft draft, MasterSources sources, Growth growth)
    {
        var numbers = sources.Numbers;
        var place = sources.Start("numbers");
        long playerExp = 0, heroExp = 0;
        for (int level = 1; level <= numbers.Levels; level++)
        {
            draft.Add(place, new PlayerLevelMaster
            {
                Level = level,
                NeedExp = playerExp,
                MaxEnergy = numbers.EnergyCap + numbers.EnergyCapByLevel * level,
            });
            playerExp += (long)Math.Round(numbers.PlayerStep + numbers.PlayerStepByLevel * level
                + numbers.PlayerStepBySquare * level * level);
            draft.Add(place, new HeroLevelMaster { GroupId = SharedGroup, Level = level, NeedExp = heroExp });
            heroExp += Growth.Tidy(numbers.HeroExp * level * (numbers.HeroWins
                + numbers.HeroWinsBySquare * Math.Pow(Math.Max(0, level - 5), 2)));
            double times = growth.Strength(level, rank: 1, gear: 0);
            draft.Add(place, new HeroLevelGrowthMaster
            {
                GroupId = SharedGroup,
                Level = level,
                Hp = times,
                PhysicalAttack = times,
                DigitalAttack = times,
                PhysicalDefense = times,
                DigitalDefense = times,
            });
        }
        int shards = 0;
        foreach (var row in sources.Read<RankRow>("ranks"))
        {
            shards += row.Shards;
            draft.Add(row.Place, new HeroRankCostMaster
            {
                GroupId = SharedGroup,
                Rank = row.Rank,
                HeroMaxLevel = row.Levels,
                GoldCost = row.Gold,
                ShardCost = row.Shards,
            });
            double times = Math.Round(growth.Strength(level: 1, row.Rank, gear: 0), 1);
            draft.Add(row.Place, new HeroRankGrowthMaster
            {
                GroupId = SharedGroup,
                Rank = row.Rank,
                Hp = times,
                PhysicalAttack = times,
                DigitalAttack = times,
                PhysicalDefense = times,
                DigitalDefense = times,
            });
            draft.Add(row.Place, new HeroRankToShardNumMaster { Rank = row.Rank, ShardNum = shards });
        }
    }
}

using Tamrel.Vorsk.GameData.Model.Derived;

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>The tables that clients fetch from the server, in the order in which they read them.</summary>
public static class ClientTables
{
    public static IReadOnlyList<Type> All { get; } =
    [
        typeof(AlignmentMaster), typeof(ChallengeMaster), typeof(DayMaster), typeof(DialogueTypeMaster), typeof(DifficultyMaster),
        typeof(EnemyMaster), typeof(EnemyTypeMaster), typeof(FeatureMaster), typeof(GenderMaster), typeof(HeroGearGrowthMaster),
        typeof(HeroGearMaster), typeof(HeroLevelGrowthMaster), typeof(HeroLevelMaster), typeof(HeroMaster),
        typeof(HeroMasteryCostMaster),
        typeof(HeroMasteryGrowthMaster), typeof(HeroRankCostMaster), typeof(HeroRankGrowthMaster),
        typeof(HeroRankToShardNumMaster),
        typeof(HeroSkillGrowthMaster), typeof(HeroSkillMaster), typeof(HeroSkillTypeMaster), typeof(HeroTypeMaster),
        typeof(InventoryTabMaster), typeof(IpMaster), typeof(ItemLocationMaster), typeof(ItemMaster), typeof(ItemTypeMaster),
        typeof(LineupLimitTypeMaster), typeof(LineupMaster), typeof(LootMaster), typeof(MetricMaster), typeof(MissionMaster),
        typeof(MissionNodeTypeMaster), typeof(MissionScheduleEntryMaster), typeof(MissionScheduleMaster),
        typeof(MissionScheduleTypeMaster),
        typeof(MissionTypeMaster), typeof(PlayerLevelMaster), typeof(RecommendedHeroMaster), typeof(RewardMaster),
        typeof(RewardLineupMaster),
        typeof(ShardTypeMaster), typeof(ShopCostTypeMaster), typeof(ShopDisplayTypeMaster), typeof(ShopHeaderMaster),
        typeof(ShopItemEffectTypeMaster), typeof(ShopLimitTypeMaster), typeof(ShopMaster), typeof(ShopGroupMaster),
        typeof(ShopSubHeaderMaster),
        typeof(ShopItemPackMaster), typeof(ShopItemPackConditionTypeMaster), typeof(TaskMaster), typeof(TaskPeriodTypeMaster),
        typeof(WorldMaster),
    ];
}

using Tamrel.Vorsk.GameData.Model;
using Tamrel.Vorsk.GameData.Model.Derived;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Which columns name rows of other tables, by their ids or their groups.</summary>
static class MasterReferences
{
    const string Id = "Id", GroupId = "GroupId";

    public static (Type Table, string[] Columns, Type Target, string Key)[] All { get; } =
    [
        (typeof(HeroMaster), ["Type"], typeof(HeroTypeMaster), Id),
        (typeof(HeroMaster), ["Ip"], typeof(IpMaster), Id),
        (typeof(HeroMaster), ["Gender"], typeof(GenderMaster), Id),
        (typeof(HeroMaster), ["Alignment"], typeof(AlignmentMaster), Id),
        (typeof(HeroMaster), ["ShardId"], typeof(ItemMaster), Id),
        (typeof(HeroMaster), ["HeroLevelId"], typeof(HeroLevelMaster), GroupId),
        (typeof(HeroMaster), ["HeroLevelGrowthId"], typeof(HeroLevelGrowthMaster), GroupId),
        (typeof(HeroMaster), ["HeroRankCostId"], typeof(HeroRankCostMaster), GroupId),
        (typeof(HeroMaster), ["HeroRankGrowthId"], typeof(HeroRankGrowthMaster), GroupId),
        (typeof(HeroMaster), ["Gear1Id", "Gear2Id", "Gear3Id", "Gear4Id"], typeof(HeroGearMaster), Id),
        (typeof(HeroMaster), ["SkillGroup1Id", "SkillGroup2Id", "SkillGroup3Id", "SkillGroup4Id"], typeof(HeroSkillMaster),
            GroupId),
        (typeof(HeroSkillMaster), ["Type"], typeof(HeroSkillTypeMaster), Id),
        (typeof(HeroSkillMaster), ["SkillGrowthId"], typeof(HeroSkillGrowthMaster), GroupId),
        (typeof(HeroSkillMaster), ["Item1Id", "Item2Id", "Item3Id", "Item4Id"], typeof(ItemMaster), Id),
        (typeof(HeroGearGrowthMaster), [GroupId], typeof(HeroGearMaster), Id),
        (typeof(HeroGearGrowthMaster), ["Item1Id", "Item2Id", "Item3Id", "Item4Id"], typeof(ItemMaster), Id),
        (typeof(ItemMaster), ["Type"], typeof(ItemTypeMaster), Id),
        (typeof(ItemMaster), ["InventoryTabId"], typeof(InventoryTabMaster), Id),
        (typeof(ItemMaster), ["SellPriceItemId"], typeof(ItemMaster), Id),
        (typeof(ItemLocationMaster), ["ItemId"], typeof(ItemMaster), Id),
        (typeof(RewardMaster), ["Type"], typeof(RewardTypeMaster), Id),
        (typeof(RewardMaster), ["LineupId"], typeof(RewardLineupMaster), GroupId),
        (typeof(RewardLineupMaster), ["ItemId"], typeof(ItemMaster), Id),
        (typeof(LootMaster), [GroupId], typeof(MissionMaster), "LootId"),
        (typeof(LootMaster), ["RewardGroupId"], typeof(RewardMaster), GroupId),
        (typeof(LootMaster), ["LineupLimitType"], typeof(LineupLimitTypeMaster), Id),
        (typeof(MissionMaster), ["Type"], typeof(MissionTypeMaster), Id),
        (typeof(MissionMaster), ["WorldId"], typeof(WorldMaster), Id),
        (typeof(MissionMaster), ["NodeType"], typeof(MissionNodeTypeMaster), Id),
        (typeof(MissionMaster), ["Difficulty"], typeof(DifficultyMaster), Id),
        (typeof(MissionMaster), ["OpenedBy"], typeof(MissionMaster), Id),
        (typeof(MissionMaster), ["RecommendedHeroGroupId"], typeof(RecommendedHeroMaster), GroupId),
        (typeof(MissionMaster), ["LootId"], typeof(LootMaster), GroupId),
        (typeof(MissionMaster), ["DialogueType"], typeof(DialogueTypeMaster), Id),
        (typeof(MissionMaster), ["DialogueGroupId"], typeof(DialogueMaster), GroupId),
        (typeof(RecommendedHeroMaster), ["HeroId"], typeof(HeroMaster), Id),
        (typeof(WorldMaster), ["MissionType"], typeof(MissionTypeMaster), Id),
        (typeof(EnemyMaster), ["Type"], typeof(EnemyTypeMaster), Id),
        (typeof(DialogueMaster), ["ModeId"], typeof(DialogueModeMaster), Id),
        (typeof(DialogueMaster), ["WorldId"], typeof(WorldMaster), Id),
        (typeof(DialogueMaster), ["CharacterId"], typeof(HeroMaster), Id),
        (typeof(DialogueMaster), ["NpcId"], typeof(NpcMaster), Id),
        (typeof(DialogueMaster), ["EnemyId"], typeof(EnemyMaster), Id),
        (typeof(ShopGroupMaster), [GroupId], typeof(ShopMaster), GroupId),
        (typeof(ShopGroupMaster), ["RewardGroupId"], typeof(RewardMaster), GroupId),
        (typeof(ShopItemPackMaster), ["ShopId"], typeof(ShopMaster), Id),
        (typeof(ShopItemPackMaster), ["ShopGroupId"], typeof(ShopGroupMaster), Id),
        (typeof(TaskMaster), ["RewardItemId"], typeof(ItemMaster), Id),
        (typeof(ChallengeMaster), ["NeedClearChallenge1Id"], typeof(ChallengeMaster), Id),
        (typeof(ChallengeMaster), ["MetricParam0"], typeof(MissionMaster), Id),
        (typeof(ChallengeMaster), ["RewardItemId"], typeof(ItemMaster), Id),
        (typeof(LoginBonusMaster), ["LineupId"], typeof(RewardLineupMaster), GroupId),
    ];
}

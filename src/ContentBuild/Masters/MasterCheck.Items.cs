using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Everything can be played for, and everything is good for something.</summary>
sealed partial class MasterCheck
{
    void FindUselessItems()
    {
        HashSet<long?> used =
        [
            .. draft.Of<HeroMaster>().Select(hero => hero.ShardId),
            .. draft.Of<HeroSkillMaster>().SelectMany(way => new[] { way.Item1Id, way.Item2Id, way.Item3Id, way.Item4Id }),
            .. draft.Of<HeroGearGrowthMaster>()
            .SelectMany(level => new[] { level.Item1Id, level.Item2Id, level.Item3Id, level.Item4Id }),
        ];
        HashSet<long> free =
        [
            .. draft.Of<LootMaster>().SelectMany(loot => Items(loot.RewardGroupId)),
            .. draft.Of<LoginBonusMaster>().SelectMany(gift => Items(gift.LineupId)),
            .. draft.Of<TaskMaster>().Select(task => task.RewardItemId),
            .. draft.Of<ChallengeMaster>().Select(challenge => challenge.RewardItemId),
            .. draft.Of<ShopMaster>().Where(product => product.CostType == ShopCosts.FriendPoints || product.CostAmount == 0)
            .SelectMany(product => Items(product.GroupId)),
        ];
        foreach (var item in draft.Of<ItemMaster>())
        {
            bool isUsedByItself = item.Type is ItemTypes.Currency or ItemTypes.Ticket or ItemTypes.Hero
                or ItemTypes.PlayerExperience or ItemTypes.Energy;
            if (!isUsedByItself && item.Param0Desc != ItemTypes.GivesExperience && !used.Contains(item.Id))
                Add(item, "Id", "nothing needs it");
            if (item.Type is not (ItemTypes.Hero or ItemTypes.PlayerExperience) && !free.Contains(item.Id))
                Add(item, "Id", "it can only be bought");
        }

        IEnumerable<long> Items(long group) => Lineup(group).Select(row => row.ItemId);
    }
}

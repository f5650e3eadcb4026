using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What the screens and the server count on.</summary>
sealed partial class MasterCheck
{
    const int Weekly = 2, DaysOfWeek = 7, GearLevels = 20, WaysOfSkill = 4;

    static readonly int[] weeklyGoals = [6, 12, 18, 24, 30];

    /// <summary>Rows that screens, server or lessons name by number.</summary>
    static readonly (Type Table, long[] Ids)[] fixedRows =
    [
        (typeof(ItemMaster), [ItemIds.Diamonds, ItemIds.Gold, ItemIds.FriendPoints, ItemIds.ClearTicket, ItemIds.Energy,
            ItemIds.Experience]),
        (typeof(ShopMaster), [101003, 102003, 103001, 309056, 399001, FixedPrices.FourthTeam, FixedPrices.FifthTeam,
            FixedPrices.DailyTries, FixedPrices.ContinueAlone, FixedPrices.ContinueTogether, FixedPrices.NewName]),
        (typeof(HeroMaster), [101, 301, 401]),
        (typeof(FeatureMaster), [1, 2]),
        (typeof(MissionMaster), [101010101, 101010102, 101010103]),
        (typeof(WorldMaster), [1, 10001, 10002, 10003]),
    ];

    void FindBrokenRules()
    {
        FindMissingFixedRows();
        FindBrokenSkills();
        FindBrokenGear();
        FindBrokenProducts();
        FindProfits();
        FindBrokenChances();
        FindBrokenTasks();
    }

    void FindMissingFixedRows()
    {
        foreach (var (table, ids) in fixedRows)
        {
            var rows = draft.Of(table).Cast<object>().ToList();
            var known = rows.Select(row => Number(table.GetProperty("Id")!.GetValue(row)!)).ToHashSet();
            foreach (long id in ids.Where(id => !known.Contains(id)))
                Add(rows[0], "Id", $"{id} is missing, which the game names by its number");
        }
    }

    /// <summary>The panel of a skill counts its ways by their order.</summary>
    void FindBrokenSkills()
    {
        foreach (var skill in draft.Of<HeroSkillMaster>().GroupBy(way => way.GroupId))
            if (!skill.Select(way => way.Id)
                .SequenceEqual(Enumerable.Range(1, WaysOfSkill).Select(place => skill.Key * 10 + place)))
                Add(skill.First(), "Id", $"skill {skill.Key} needs {WaysOfSkill} ways in their order");
    }

    void FindBrokenGear()
    {
        foreach (var gear in draft.Of<HeroGearGrowthMaster>().GroupBy(level => level.GroupId))
        {
            var levels = gear.ToList();
            if (!levels.Select(level => level.Level ?? 0).SequenceEqual(Enumerable.Range(0, GearLevels + 1)))
            {
                Add(levels[0], "Level", $"the levels should go from 0 to {GearLevels}");
                continue;
            }
            foreach (var (before, level) in levels.Zip(levels.Skip(1)))
                if (Strength(level) <= Strength(before))
                    Add(level, "Level", $"level {level.Level} of gear {gear.Key} gives no more than the one before");
            if (levels[1] is not { GoldCost: 0, Item1Id: null, MinHeroLevel: 1 })
                Add(levels[1], "GoldCost", "the first level must be free, for the lesson");
        }

        static int Strength(HeroGearGrowthMaster level) =>
            (level.PhysicalAttack ?? 0) + (level.DigitalAttack ?? 0) + (level.Hp ?? 0) + (level.PhysicalDefense ?? 0)
                + (level.DigitalDefense ?? 0);
    }

    void FindBrokenProducts()
    {
        foreach (var product in draft.Of<ShopMaster>())
        {
            var contents = Lineup(product.GroupId).ToList();
            if (contents.Count == 0 && product.HeaderId != ShopParts.PricesOnly)
                Add(product, nameof(product.GroupId), "the product is empty");
            if (ShopParts.IsCrate(product)
                && contents.Exists(row => TypeOf(row.ItemId) is not (ItemTypes.Shards or ItemTypes.Hero)))
                Add(product, nameof(product.GroupId), "a crate can show heroes and shards alone");
            if (product.GoogleProductId.Length == 0 && product.CostType == ShopCosts.Money)
                Add(product, nameof(product.GoogleProductId), "the store doesn't know the product");
            if (product.GoogleProductId.Length == 0 && product.DisplayType == 1)
                Add(product, nameof(product.DisplayType), "its price would not be shown");
        }
    }

    /// <summary>Who sells what he has just bought must not get richer.</summary>
    void FindProfits()
    {
        var prices = draft.Of<ItemMaster>().ToDictionary(item => item.Id, item => item.SellPriceItemNum ?? 0);
        foreach (var product in draft.Of<ShopMaster>().Where(row => row is { CostType: ShopCosts.Gold, CostAmount: > 0 }))
        {
            int draws = draft.Of<ShopGroupMaster>().Find(row => row.GroupId == product.GroupId)?.LineupCount ?? 0;
            double worth = Lineup(product.GroupId)
                .Sum(row => prices.GetValueOrDefault(row.ItemId) * row.ItemNum * (row.Chance < 1 ? row.Chance * draws : 1));
            if (worth > product.CostAmount)
                Add(product, nameof(product.CostAmount), $"it costs {product.CostAmount} gold, and what it holds sells for {worth:0}");
        }
    }

    void FindBrokenChances()
    {
        var broken = draft.Of<RewardLineupMaster>().GroupBy(row => row.GroupId)
            .Select(lineup => lineup.Where(row => row.Chance != 1).ToList())
            .Where(drawn => drawn.Count > 0 && Math.Abs(drawn.Sum(row => row.Chance) - 1) > 0.001)
            // Missions of one kind share a line.
            .DistinctBy(drawn => draft.PlaceOf(drawn[0]));
        foreach (var drawn in broken)
            Add(drawn[0], nameof(RewardLineupMaster.Chance),
                $"the chances make {drawn.Sum(row => row.Chance) * 100:0.#} percent");
        foreach (var loot in draft.Of<LootMaster>().Where(loot => loot.LineupLimitType != null))
            if (Lineup(loot.RewardGroupId).Any(row => TypeOf(row.ItemId) != ItemTypes.Shards))
                Add(loot, nameof(loot.LineupLimitType), "only shards can have a limit");
    }

    void FindBrokenTasks()
    {
        var weekly = draft.Of<TaskMaster>().Where(task => task.PeriodTypeId == Weekly).ToList();
        if (!weekly.Select(task => task.MetricGoalNum).SequenceEqual(weeklyGoals))
            Add(draft.Of<TaskMaster>()[^1], "MetricGoalNum",
                $"the bar of the week has marks at {string.Join(", ", weeklyGoals)}");
        foreach (var gift in draft.Of<LoginBonusMaster>())
            if (Lineup(gift.LineupId).Count() != DaysOfWeek)
                Add(gift, nameof(gift.LineupId), $"the calendar has {DaysOfWeek} days");
    }

    int? TypeOf(long item) => draft.Of<ItemMaster>().Find(row => row.Id == item)?.Type;
}

using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Products, what they hold, and which are offered by themselves.</summary>
static class ShopTables
{
    const int GivenByProduct = 2, Teal = 1, Amber = 3, WhileItRuns = 4, DaysOfMonth = 30;

    public static void Add(MasterDraft draft, MasterSources sources, Goods goods, TypeTables types)
    {
        foreach (var row in sources.Read<ShopRow>("shop"))
        {
            var contents = goods.Read(row.Place, row.Contents);
            int limit = types.Find<ShopLimitTypeMaster>(row.Place, row.Limit);
            AddProduct(draft, row, contents, limit, types);
            if (contents.Count > 0) AddContents(draft, row, contents, isSubscription: limit == WhileItRuns);
        }
        foreach (var row in sources.Read<OfferRow>("offers")) AddOffer(draft, row, types);
    }

    static void AddProduct(MasterDraft draft, ShopRow row, IReadOnlyList<Good> contents, int limit, TypeTables types)
    {
        string text = row.Text;
        if (text == "odds") draft.Texts.Add(Odds(draft, row.Place, contents, text = $"shop_text_{row.Id}"));
        int cost = types.Find<ShopCostTypeMaster>(row.Place, row.Cost);
        if (!ShopCosts.IsKnown(cost)) throw row.Place.Fault($"the game can't take {row.Cost}: ShopCosts doesn't have it");
        draft.Add(row.Place, new ShopMaster
        {
            Id = row.Id,
            GroupId = contents.Count > 0 ? row.Id : 0,
            Name = $"#shop_name_{row.Id}",
            Description = text.Length > 0 ? $"#{text}" : "",
            HeaderId = types.Find<ShopHeaderMaster>(row.Place, row.Page),
            SubHeaderId = row.Section.Length > 0 ? types.Find<ShopSubHeaderMaster>(row.Place, row.Section) : null,
            LimitType = limit,
            LimitCount = row.Count,
            OnSale = true,
            CostType = cost,
            CostAmount = row.Price,
            GoogleProductId = row.Store,
            AppleProductId = row.Store,
            DisplayType = row.Lists == "yes" ? 1 : 0,
            DisplayOrder = draft.Of<ShopMaster>().Count + 1,
            ImageId = $"{row.Id}",
            ButtonType = cost == ShopCosts.Money ? Teal : Amber,
        });
    }

    static void AddContents(MasterDraft draft, ShopRow row, IReadOnlyList<Good> contents, bool isSubscription)
    {
        draft.Add(row.Place, new ShopGroupMaster
        {
            Id = row.Id,
            GroupId = row.Id,
            RewardGroupId = row.Id,
            LineupCount = row.Draws ?? 0,
            IsSubscription = isSubscription ? 1 : 0,
            SubscriptionPeriodInDays = isSubscription ? DaysOfMonth : null,
        });
        ItemTables.AddReward(draft, row.Place, row.Id, GivenByProduct, contents);
    }

    static void AddOffer(MasterDraft draft, OfferRow row, TypeTables types) => draft.Add(row.Place, new ShopItemPackMaster
    {
        Id = row.Id,
        ShopId = row.Product,
        ShopGroupId = row.Product,
        Name = $"#shop_name_{row.Product}",
        Description = $"#shop_text_{row.Product}",
        ConditionType2 = types.Find<ShopItemPackConditionTypeMaster>(row.Place, row.When),
        ConditionParam2 = 0,
        DisplayCount = 1,
        DisplayInterval = 0,
        MessageHeader = $"#pack_title_{row.Id}",
        MessageText = $"#pack_text_{row.Id}",
    });

    /// <summary>What a crate says about itself: all that it can give, and how likely.</summary>
    static ComposedText Odds(MasterDraft draft, Place place, IReadOnlyList<Good> contents, string key)
    {
        var kinds = contents.ToLookup(good => draft.Of<ItemMaster>().First(item => item.Id == good.Item).Type);
        var (shards, heroes) = (kinds[ItemTypes.Shards].ToList(), kinds[ItemTypes.Hero].ToList());
        if (shards.Count + heroes.Count == 0) throw place.Fault("only crates with shards or heroes tell their odds");
        if (shards.Count == 0)
            return new(place, $"#{key}", "#crate_hero", draft.Of<ItemMaster>().First(item => item.Id == heroes[0].Item).Name);
        if (heroes.Count == 0) return new(place, $"#{key}", "#crate_shards", shards[0].Number, shards.Count);
        int shardsOfTwoStars = draft.Of<HeroRankToShardNumMaster>()[1].ShardNum;
        return new(place, $"#{key}", "#crate_both", Percent(shards), shards[0].Number, Percent(heroes), shardsOfTwoStars,
            shards.Count);

        static int Percent(List<Good> goods) => (int)Math.Round(goods.Sum(good => good.Chance) * 100);
    }
}

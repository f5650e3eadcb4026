using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Items, and what is given of them.</summary>
static class ItemTables
{
    const int ShardTab = 4, ShardPrice = 100;

    public static long ShardsOf(int hero) => 300000 + hero;
    public static long HeroItemOf(int hero) => 1100000 + hero;

    public static void Add(MasterDraft draft, IReadOnlyList<ItemRow> rows, IReadOnlyList<HeroRow> heroes, Goods goods)
    {
        foreach (var row in rows)
        {
            var item = Item(row.Place, row.Id, row.Type, $"#item_name_{row.Id}", $"#item_text_{row.Text}", row.Tab, row.Gold);
            if (row.Experience is { } experience) (item.Param0Desc, item.Param0) = (ItemTypes.GivesExperience, experience);
        }
        foreach (var hero in heroes)
        {
            string name = $"#hero_name_{hero.Id}";
            var shards = Item(hero.Place, ShardsOf(hero.Id), ItemTypes.Shards, name, "#item_text_300000", ShardTab, ShardPrice);
            (shards.Param0Desc, shards.Param0) = ("hero", hero.Id);
            var whole = Item(hero.Place, HeroItemOf(hero.Id), ItemTypes.Hero, name, "#item_text_1100000", tab: null, gold: null);
            (whole.Param0Desc, whole.Param0, whole.Param1Desc, whole.Param1) = ("hero", hero.Id, "stars", 2);
        }

        ItemMaster Item(Place place, long id, int type, string name, string text, int? tab, int? gold)
        {
            var item = new ItemMaster
            {
                Id = id,
                Type = type,
                Name = name,
                Description = text,
                StackLimit = 999,
                Limit = type == ItemTypes.Currency ? 999999999 : 9999,
                InventoryTabId = tab,
                DisplayOrder = draft.Of<ItemMaster>().Count + 1,
                IconId = id,
                SellPriceItemId = gold == null ? null : goods.Find(place, "gold"),
                SellPriceItemNum = gold,
            };
            draft.Add(place, item);
            return item;
        }
    }

    /// <summary>What a mission or a product gives: a reward group with one line-up, both under the same number.</summary>
    public static void AddReward(MasterDraft draft, Place place, long group, int type, IEnumerable<Good> goods)
    {
        draft.Add(place, new RewardMaster { Id = group, Type = type, GroupId = group, LineupId = group });
        AddLineup(draft, place, group, goods);
    }

    public static void AddLineup(MasterDraft draft, Place place, long group, IEnumerable<Good> goods)
    {
        foreach (var good in goods)
        {
            var item = draft.Of<ItemMaster>().First(item => item.Id == good.Item);
            draft.Add(place, new RewardLineupMaster
            {
                GroupId = group,
                Description = item.Name,
                MoreInfo = item.Description,
                ItemId = good.Item,
                ItemNum = good.Number,
                Chance = good.Chance,
            });
        }
    }
}

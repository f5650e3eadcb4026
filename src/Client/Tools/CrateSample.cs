using System.Collections;
using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Lets the gallery show a crate that is for sale, or that was bought.</summary>
public sealed class CrateSample : Component
{
    public long Crate { get; set; }

    /// <summary>The reward that is shown of one that was bought; -1 shows the offer.</summary>
    public int Reward { get; set; } = -1;

    protected override void Started() => Run(Show());

    IEnumerator Show()
    {
        yield return null;
        var product = App.Tables.GetShopMaster(Crate)!;
        var item = new ShopItemT
        {
            ShopId = Crate,
            Name = product.Name,
            CostType = product.CostType,
            CostAmount = product.CostAmount ?? 0,
            LineupCount = 10,
            IsBuy = true,
        };
        List<FbsRewardT> heroes = Rewards(ItemTypes.Hero, num: 1), shards = Rewards(ItemTypes.Shards, num: 10);
        if (Reward < 0) CoreUI.Show<HeroCrateUI>(page => page.Offer = new(item, [], [.. shards, .. heroes]));
        else CoreUI.Show<HeroObtainedUI>(page => page.Opening = new(item,
            [shards[4], heroes[8], .. shards[..4], heroes[10], .. shards[6..9]], Reward, IsSkipped: false));
    }

    static List<FbsRewardT> Rewards(int type, int num) =>
        [.. App.Tables.Of<ItemMaster>().Where(item => item.Type == type)
            .Select(item => new FbsRewardT { ItemId = item.Id, Num = num })];
}

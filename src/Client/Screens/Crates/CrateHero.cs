using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A hero whom a crate holds or has given, himself or some of his shards.</summary>
/// <param name="Stars">With which he comes; 0 for shards.</param>
public sealed record CrateHero(HeroMaster Hero, int Num, bool IsShard, int Stars)
{
    /// <returns>Null, with a line in the log, for what leads to no hero.</returns>
    public static CrateHero? Of(FbsRewardT reward)
    {
        if (App.Tables.GetItemMaster(reward.ItemId) is not { } item) Log.Warning($"{reward.ItemId} not find in ItemMaster!");
        else if (App.Tables.GetHeroMaster(item.Param0) is not { HeroBundleId: not null } hero)
            Log.Warning($"{item.Param0} not find in HeroMaster!");
        else if (item.Type == ItemTypes.Shards) return new(hero, reward.Num, IsShard: true, Stars: 0);
        else return new(hero, reward.Num, IsShard: false, (int)(item.Param1 ?? 0));
        return null;
    }

    public static List<CrateHero> All(IEnumerable<FbsRewardT> rewards) => [.. rewards.Select(Of).OfType<CrateHero>()];
}

/// <summary>A crate that can be bought.</summary>
/// <param name="Fixed">What it always gives.</param>
/// <param name="Random">What it can give.</param>
public sealed record CrateOffer(ShopItemT Item, IReadOnlyList<FbsRewardT> Fixed, IReadOnlyList<FbsRewardT> Random)
{
    /// <summary>Each hero once, in whatever forms he can be drawn; the best one is shown.</summary>
    public List<CrateHero> Heroes => [.. CrateHero.All(Random).GroupBy(static drawn => drawn.Hero.Id)
        .Select(static forms => forms.MaxBy(static form => form.Stars)!)];
}

/// <summary>A crate that was bought, and how much of it the player has seen.</summary>
/// <param name="Index">The reward that is shown now.</param>
/// <param name="IsSkipped">The player wants to see all at once.</param>
public sealed record CrateOpening(ShopItemT Item, IReadOnlyList<FbsRewardT> Rewards, int Index, bool IsSkipped);

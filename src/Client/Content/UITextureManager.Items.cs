using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

public sealed partial class UITextureManager
{
    static readonly string[] Splinters = ["shard-strength", "shard-speed", "shard-wisdom", "shard-balanced"];

    /// <summary>Those that are shown. Others would keep their portraits from going.</summary>
    readonly Dictionary<(string Tile, string Portrait), WeakReference<Sprite>> tiles = [];

    /// <summary>
    /// Shows an item as a whole tile: shards are a splinter with their hero, whole heroes a card with a golden rim, all else is
    /// in the sheet of items.
    /// </summary>
    public void SetInventorySprite(Image image, string id)
    {
        if (HeroOfShard(id) is { } hero) SetIcon(image, $"heroicon_{hero.HeroBundleId}", Splinters[ColorIndex(hero.Type)]);
        else if (WholeHero(id) is { } whole) SetIcon(image, $"heroicon_{whole.HeroBundleId}", "whole-hero");
        else SetSprite(image, GetItemSprite(id));
    }

    /// <summary>Shows a product.</summary>
    public void SetShopSprite(Image image, string id) => SetSprite(image, GetShopSprite(id));

    /// <summary>Shows a reward that stands alone. Diamonds and gold are a whole heap then.</summary>
    public void SetRewardSprite(Image image, long itemId)
    {
        long heap = GetCurrencyId(itemId);
        if (heap != itemId && GetShopSprite($"{heap}") is { } sprite) SetSprite(image, sprite);
        else SetInventorySprite(image, $"{itemId}");
    }

    /// <summary>The product whose picture stands for money.</summary>
    /// <returns>The id itself for all else.</returns>
    public static long GetCurrencyId(long itemId) => itemId switch
    {
        ItemIds.Diamonds => 101003,
        ItemIds.Gold => 102003,
        _ => itemId,
    };

    static HeroMaster? HeroOfShard(string itemId) => App.Tables.GetHeroOfShard(long.Parse(itemId, CultureInfo.InvariantCulture));

    static HeroMaster? WholeHero(string itemId) =>
        App.Tables.GetItemMaster(long.Parse(itemId, CultureInfo.InvariantCulture)) is { Type: ItemTypes.Hero } item
        ? App.Tables.GetHeroMaster(item.Param0) : null;

    Sprite TileOf(string tile, Sprite portrait)
    {
        var key = (tile, portrait.Name);
        if (tiles.TryGetValue(key, out var known) && known.TryGetTarget(out var shown)) return shown;
        var made = Scene.Templates.Load<TileSprite>(tile).With(Interface.Current.Sprites.Find(portrait.Name));
        tiles[key] = new(made);
        return made;
    }
}

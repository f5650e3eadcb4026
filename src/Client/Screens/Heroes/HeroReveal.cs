using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Presents a hero who has just come: he lands on his stand before a burst of light, with all that one wants to know of him.
/// </summary>
public sealed class HeroReveal : InterfaceComponent
{
    [Child] readonly HeroStage stage = null!;
    [Child] readonly Label title = null!;
    [Child] readonly SpriteSheetImage heroClass = null!;
    [Child] readonly Label heroName = null!;
    [Child] readonly Label heroDesc = null!;
    [Child] readonly Label heroBiography = null!;
    [Child] readonly RankStars starPanel = null!;
    [Child] readonly SceneObject notice = null!;
    [Child] readonly RewardTile shardTile = null!;
    [Child] readonly Label noticeText = null!;

    /// <summary>What falls around a new hero.</summary>
    public Template Confetti { get; set; } = null!;

    /// <param name="shards">How many of his shards have come instead of himself.</param>
    public void Show(HeroMaster hero, int stars, int shards = 0)
    {
        Get<Image>()!.Sprite = HeroPortrait.SpriteOf("reveal", hero);
        title.Text = Text(shards == 0 ? "#HERO_NEW" : "#HERO_SHARDS");
        heroClass.SetClassIcon(hero.Type);
        heroName.Text = Text(hero.Name);
        heroDesc.Text = Text(App.Tables.Of<IpMaster>().Find(hero.Ip)?.Name ?? "");
        heroBiography.Text = Text(hero.Biography);
        starPanel.Show(stars);
        notice.ActiveSelf = shards > 0;
        shardTile.Show(hero.ShardId ?? 0);
        noticeText.Text = Text("#SHOP_GACHA_SHARD_NOTICE", shards);
        stage.AwaitHero(hero.Id, arrival: "gacha");
        if (shards == 0) stage.Throw(Confetti, 1);
    }
}

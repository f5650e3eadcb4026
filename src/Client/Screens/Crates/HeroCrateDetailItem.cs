using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Something that a crate gave: a hero's card, or a splinter with his shards. Each turns over a little after the one before.
/// </summary>
public sealed class HeroCrateDetailItem : ListItem<CrateHero>
{
    const float TurnSeconds = 0.2f, Apart = 0.08f;

    [Child] readonly HeroPortrait heroRoot = null!;
    [Child("HeroRoot/HeroName")] readonly Label heroName = null!;
    [Child] readonly SceneObject shardRoot = null!;
    [Child] readonly RewardTile shards = null!;
    [Child] readonly Label shardName = null!;

    protected override void Show(CrateHero hero)
    {
        heroRoot.Object.ActiveSelf = !hero.IsShard;
        shardRoot.ActiveSelf = hero.IsShard;
        heroRoot.Show(hero.Hero, hero.Stars, heroLevel: 0);
        shards.Show(hero.Hero.ShardId ?? 0, hero.Num);
        heroName.Text = shardName.Text = LocalizationManager.Text(hero.Hero.Name);
        Turn(0);
        Object.Tween(0, 1, TurnSeconds, Turn).With(Ease.OutBack).After(Object.SiblingIndex * Apart);
    }

    void Turn(float share)
    {
        Transform.LocalScale = new Vector3(Math.Max(share, 0.001f), 1, 1);
        Get<CanvasGroup>()!.Alpha = share > 0 ? 1 : 0;
    }
}

using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells who lies here, and how long until the hero is back.</summary>
public sealed class RespawnHeroObjectScript : InterfaceComponent
{
    [Child] readonly Label timeText = null!;
    [Child] readonly Image heroImage = null!;
    uint currentHeroId;

    public void SetHeroRespawn(HeroState hero, string time)
    {
        timeText.Text = time;
        if (hero.Entity.Model.Id == currentHeroId) return;
        currentHeroId = hero.Entity.Model.Id;
        heroImage.Sprite = Portraits.Find(hero);
    }
}

using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells who lies here, and how long until the hero is back.</summary>
public sealed class RespawnHeroObjectScript : InterfaceComponent
{
    [Child] readonly NumberLabel timeText = null!;
    [Child] readonly Image heroImage = null!;
    uint currentHeroId;

    public void SetHeroRespawn(HeroState hero, long seconds)
    {
        timeText.Show(seconds);
        if (hero.Entity.Model.Id == currentHeroId) return;
        currentHeroId = hero.Entity.Model.Id;
        heroImage.Sprite = Portraits.Find(hero);
    }
}

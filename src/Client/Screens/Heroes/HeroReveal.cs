using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Presents a hero who has just come: he lands on his stand before a burst of light, with all that one wants to know of him.</summary>
public sealed class HeroReveal : InterfaceComponent
{
    [Child] readonly HeroStage stage = null!;
    [Child("Card/HeroClass")] readonly SpriteSheetImage heroClass = null!;
    [Child("Card/HeroName")] readonly Label heroName = null!;
    [Child("Card/HeroDesc")] readonly Label heroDesc = null!;
    [Child("Card/HeroBiography")] readonly Label heroBiography = null!;
    [Child("Card/StarPanel")] readonly RankStars starPanel = null!;

    /// <summary>Whether he stands there.</summary>
    public bool IsThere => !stage[1].IsLoading;

    /// <param name="stars">0 for shards, which have none.</param>
    public void Show(HeroMaster hero, int stars)
    {
        var texts = LocalizationManager.Instance;
        heroClass.SetClassIcon(hero.Type);
        heroName.Text = texts.GetString(hero.Name);
        heroDesc.Text = texts.GetString(App.Tables.Of<IpMaster>().Find(hero.Ip)?.Name ?? "");
        heroBiography.Text = texts.GetString(hero.Biography);
        starPanel.Show(stars);
        stage.AttachHeroModelMain(hero.Id, 1, arrival: "gacha");
    }
}

using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A hero who does well against a villain.</summary>
public sealed class GoodHero : ListItem<HeroMaster>
{
    protected override void Show(HeroMaster hero) => Get<HeroPortrait>()!.Show(hero, 0, 0);
}

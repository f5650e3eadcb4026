namespace Vorsk.Client;

/// <summary>All heroes whom a crate can hold.</summary>
public sealed class HeroCrateDetailUI : GamePage
{
    [Child] readonly UIListHandler content = null!;

    [NotAuthored] public IReadOnlyList<CrateHero> Heroes { get; set; } = [];

    protected override void Enter(object? kept) => content.UpdateData(Heroes);
}

/// <summary>A hero's card with the stars with which he comes.</summary>
public sealed class HeroCrateInfoItem : ListItem<CrateHero>
{
    [Child] readonly HeroPortrait card = null!;
    [Child("Card/HeroName")] readonly Label heroName = null!;

    protected override void Show(CrateHero hero)
    {
        card.Show(hero.Hero, hero.Stars, heroLevel: 0);
        heroName.Text = LocalizationManager.Text(hero.Hero.Name);
    }
}

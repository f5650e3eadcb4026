using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The large portrait of the hero that the player steers.</summary>
public sealed class MainHeroIconHandler : HeroIcon
{
    protected override HeroState? Choose(GameState state) => state.OwnHero();
}

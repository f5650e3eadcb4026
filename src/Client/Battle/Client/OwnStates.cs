using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds in a world of the battle what belongs to the player who sits here.</summary>
public static class OwnStates
{
    public static PlayerState? OwnPlayer(this GameState state) => state.Find<PlayerState>(ClientManager.Instance?.PlayerId ?? 0);

    /// <summary>The hero that the player steers.</summary>
    public static HeroState? OwnHero(this GameState state) => state.OwnPlayer()?.SelectedHero(state);
}

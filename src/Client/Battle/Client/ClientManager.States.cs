using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What the shown step holds; everything is null before and after the battle.</summary>
public partial class ClientManager
{
    public GameState? CurrentGameState =>
        ClientTag != 0 && GameLogic is { IsRunning: true } logic ? logic.FindState(ClientTag) : null;
    public PlayerState? PlayerState => CurrentGameState?.Find<PlayerState>(PlayerId);
    public MissionState? CurrentMissionState => CurrentGameState?.Mission;

    /// <summary>The hero that the player steers.</summary>
    public HeroState? CurrentSelectedHeroState => CurrentGameState?.OwnHero();
}

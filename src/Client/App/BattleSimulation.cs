namespace Core;

/// <summary>The ways in which battles are played.</summary>
public static class BattleSimulation
{
    /// <summary>Events carry these numbers.</summary>
    public enum Mode
    {
        Tutorial,
        Singleplayer,
        Showdown_Solo,
        Showdown_Multi,
        CoopRaid,
        PvpArena,
    }

    public static bool IsMultiplayer(Mode mode) => mode is Mode.Showdown_Multi or Mode.CoopRaid or Mode.PvpArena;
}

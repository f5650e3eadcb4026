namespace Tamrel.Network;

/// <summary>How long a line between a player and the server may be silent before it counts as dead. Both ends go by it.</summary>
public static class LineTimes
{
    /// <summary>Each end gives signs of life, and waits so long for an answer to them.</summary>
    public static readonly TimeSpan BetweenSigns = TimeSpan.FromSeconds(10), LongestSilence = TimeSpan.FromSeconds(20);

    /// <summary>In a battle both ends hear each other several times a second, and others wait for who is gone.</summary>
    public static readonly TimeSpan LongestSilenceInBattle = TimeSpan.FromSeconds(10);

    /// <summary>After it a hero fights by himself until his player is heard again.</summary>
    public static readonly TimeSpan LongestPauseInBattle = TimeSpan.FromSeconds(2);
}

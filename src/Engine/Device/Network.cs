using System.Net.NetworkInformation;

namespace Vorsk.Engine;

/// <summary>How this machine reaches others.</summary>
public enum Reachability
{
    None,
    /// <summary>Over a telephone network that may cost by volume.</summary>
    Mobile,
    Local,
}

public static class Network
{
    static volatile bool available = true;

    // The first answer of the system takes longer than a frame.
    static Network() => Task.Run(static () =>
    {
        NetworkChange.NetworkAvailabilityChanged += static (_, change) => available = change.IsAvailable;
        available = NetworkInterface.GetIsNetworkAvailable();
    });

    /// <summary>The present state; asking for it costs nothing. Until it is known, there seems to be a network.</summary>
    public static Reachability Reachability => available ? Reachability.Local : Reachability.None;
}

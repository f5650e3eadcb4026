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
    static volatile bool available = NetworkInterface.GetIsNetworkAvailable();

    static Network() => NetworkChange.NetworkAvailabilityChanged += static (_, change) => available = change.IsAvailable;

    /// <summary>The present state; asking for it costs nothing.</summary>
    public static Reachability Reachability => available ? Reachability.Local : Reachability.None;
}

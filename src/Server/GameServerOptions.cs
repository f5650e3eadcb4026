using System.Net;
using Tamrel.Network;

namespace Vorsk.Server;

public sealed class GameServerOptions
{
    /// <summary>Where it listens. Port 0 stands for any free one. Only guests may come from other machines.</summary>
    public IPEndPoint Address { get; init; } = new(IPAddress.Loopback, 0);

    /// <summary>Lets in whoever has the server's join code, and nobody else.</summary>
    public bool HasGuests { get; init; }

    /// <summary>The folder for what the game writes on this machine; the database lies in it.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder with the built content.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Clients of another version are told to update.</summary>
    public required string Version { get; init; }

    /// <summary>Allows what is for developers.</summary>
    public bool Developer { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Decides what crates and missions hold. One with a seed suits a single player.</summary>
    public Random Chance { get; init; } = Random.Shared;

    public ProtocolLog Log { get; init; } = new(static _ => { }, static _ => { });
}

using Tamrel.Network;

namespace endpoint;

/// <summary>The way to a server that is ready.</summary>
/// <param name="Address">Ends with a slash.</param>
/// <param name="Handler">Carries requests, downloads and sockets.</param>
public sealed record ServerLink(Uri Address, EnvelopeKeys Keys, HttpMessageHandler Handler)
{
    /// <summary>The game has started it itself. It may have lost all players, and then the game forgets its own too.</summary>
    public bool IsOwn { get; init; }
}

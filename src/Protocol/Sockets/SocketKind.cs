using net.tamrel.vorsk.schema.socket;

namespace Tamrel.Network;

/// <summary>What tells the two sockets apart: the handler whose messages each takes, and its log texts.</summary>
public sealed record SocketKind(HandlerId Handler, string ReceivedText, string ErrorText, string RegisteredText)
{
    public static SocketKind Connector { get; } = new(
        HandlerId.PARTY_CONNECTOR,
        "CONNECTOR socket binary message received bytes count: {0}",
        "Error onSocketBinaryMessage: handlerId={0}, command={1}, errorCode={2}:{3}",
        "WS:CONNECTOR Player Registered.");

    public static SocketKind Party { get; } = new(
        HandlerId.PARTY,
        "WS:PARTY socket binary message received bytes count: {0}",
        "Error OnPartySocketBinaryMessage: handlerId={0}, command={1}, errorCode={2}:{3}",
        "WS:PARTY Player Registered.");
}

namespace Tamrel.Network;

/// <summary>Where the protocol tells what it received and what it refused.</summary>
public sealed record ProtocolLog(Action<string> Info, Action<string> Warning);

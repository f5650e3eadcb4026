namespace Vorsk.Client;

/// <summary>Developers want the next battle to be run by this client, whatever suits its room.</summary>
public sealed record WantedClient(CLIENT_MANAGER Manager);

namespace endpoint;

/// <summary>Another player wants us in his party.</summary>
/// <param name="PartyHost">The address of the party's socket.</param>
/// <param name="PlayerId">Who is invited.</param>
public sealed record PartyInviteInfo(string PartyId, string PartyHost, string PlayerId, string Message);

/// <summary>A party that we asked for.</summary>
/// <param name="HostId">The address of the party's socket.</param>
public sealed record PartyFindInfo(string PartyId, string HostId);

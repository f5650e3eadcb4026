namespace Vorsk.Client;

public enum ShowDownMode { Multiplayer, Solo }

/// <summary>What the player has decided before he prepares for a showdown.</summary>
/// <param name="ShouldCreateParty">He gathers a party of his own.</param>
/// <param name="JoinPartyId">The party that he joins; empty for his own.</param>
/// <param name="MissionId">The row of the mission; 0 where the party knows it.</param>
public sealed record ShowDownBattleInfo(ShowDownMode Mode, bool ShouldCreateParty, string JoinPartyId, long MissionId)
{
    /// <summary>The address of the socket of the party that he joins, as the invitation or the search has named it.</summary>
    public string JoinPartyHost { get; init; } = "";

    /// <summary>He follows others into their party.</summary>
    public static ShowDownBattleInfo Joining(string party, string host) =>
        new(ShowDownMode.Multiplayer, ShouldCreateParty: false, party, MissionId: 0) { JoinPartyHost = host };
}

namespace Vorsk.Client;

/// <summary>
/// Where the members of a party stand: the player in the middle, his host at the left, whoever comes later where there is room.
/// </summary>
public sealed class LobbyPlaces
{
    readonly PartyPlayerInfo?[] members = new PartyPlayerInfo?[OwnTeams.Places];

    public PartyPlayerInfo? this[int slot] => members[slot];

    /// <summary>Brings the places in line with the party. Who stands already stays where he is.</summary>
    public void Arrange(ClientPartyInfo party, string ownId)
    {
        for (int slot = 0; slot < members.Length; slot++) members[slot] = party.GetPlayer(members[slot]?.PlayerId ?? "");
        members[OwnTeams.Middle] = party.GetPlayer(ownId);
        foreach (var member in party.Players.OrderByDescending(member => member.PlayerId == party.HostID))
            if (Array.IndexOf(members, member) < 0)
                members[members[OwnTeams.Left] is null ? OwnTeams.Left : OwnTeams.Right] = member;
    }
}

namespace endpoint;

/// <summary>The party that the player is in, as the server has told of it.</summary>
/// <param name="missionId">The row of the mission that it is going to fight.</param>
public sealed class ClientPartyInfo(string partyId, long missionId)
{
    public const int MaxPartySize = 3;

    readonly List<PartyPlayerInfo> players = new(MaxPartySize);

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<PartyPlayerInfo> Players => players;

    public string PartyId { get; } = partyId;
    public long MissionId { get; } = missionId;

    /// <summary>The address of the party's socket, which invitations pass on.</summary>
    public string PartyHostServer { get; set; } = "";

    public string HostID { get; set; } = "";

    /// <summary>The host who has left the party; null while the first one is there.</summary>
    public string? PreviousHostId { get; set; }

    public bool IsStarted { get; private set; }
    public bool IsJoined { get; set; }

    /// <summary>The server would let the party start.</summary>
    public bool IsAbleToStart { get; set; }

    public bool IAmReady { get; set; }

    /// <summary>The battle that the party has started.</summary>
    public string? MatchId { get; private set; }

    /// <summary>Both guests are ready. A party of two can't start, whoever is.</summary>
    public bool IsAllExceptHostReady => players.Count(player => player.PlayerId != HostID && player.IsReady) == MaxPartySize - 1;

    public void Start(string matchId) => (MatchId, IsStarted) = (matchId, true);

    public PartyPlayerInfo? GetHostPlayerInfo() => GetPlayer(HostID);

    public int GetPartyCount() => players.Count;

    public PartyPlayerInfo? GetPlayer(int index) => index >= 0 && index < players.Count ? players[index] : null;

    public PartyPlayerInfo? GetPlayer(string playerId) => players.Find(player => player.PlayerId == playerId);

    /// <returns>False, with a line in the log, for a full party or somebody who is in it already.</returns>
    public bool TryAddPlayer(PartyPlayerInfo player)
    {
        string? fault = players.Count >= MaxPartySize
            ? "party is already full" : GetPlayer(player.PlayerId) is null ? null : "player is already in party";
        if (fault is null) players.Add(player);
        else Log.Warning($"Fail to add player {player.PlayerId} to client party info because {fault}.");
        return fault is null;
    }

    public bool TryRemovePlayer(string playerId) => GetPlayer(playerId) is { } player && players.Remove(player);

    public void ClearParty()
    {
        players.Clear();
        IAmReady = IsJoined = IsAbleToStart = false;
    }

    /// <summary>How many members bring this hero.</summary>
    public int GetHeroIdCount(uint heroId) => players.Count(player => player.HeroId == heroId);
}

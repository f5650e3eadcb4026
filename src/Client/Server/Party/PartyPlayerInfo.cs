namespace endpoint;

/// <summary>A member of a party and the hero that he brings.</summary>
/// <param name="playerId">His account in decimal.</param>
public sealed class PartyPlayerInfo(string playerId, string name, uint heroId, uint heroLevel, uint heroRank, bool isReady)
{
    public PartyPlayerInfo() : this("", "", 0, 0, 0, false) { }

    public string PlayerId { get; } = playerId;
    public string Name { get; set; } = name;
    public uint HeroId { get; set; } = heroId;
    public uint HeroLevel { get; set; } = heroLevel;
    public uint HeroRank { get; set; } = heroRank;
    public bool IsReady { get; set; } = isReady;

    /// <summary>Worked out by the lobby once it knows the hero in full.</summary>
    public int HeroPower { get; set; }

    /// <summary>Takes over all that can change while a party gathers.</summary>
    public void CopyFrom(PartyPlayerInfo other) =>
        (Name, HeroId, HeroLevel, HeroRank, IsReady) = (other.Name, other.HeroId, other.HeroLevel, other.HeroRank, other.IsReady);
}

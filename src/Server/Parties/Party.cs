using System.Globalization;
using net.tamrel.vorsk.schema.socket;

namespace Vorsk.Server;

/// <summary>Players who gather to fight a villain together. The one who is there longest is the host.</summary>
/// <param name="id">Players read it to each other and type it in.</param>
sealed class Party(string id, long mission)
{
    const int Places = 3;

    /// <summary>Changed as a whole: requests look at a party while others come and go.</summary>
    IReadOnlyList<PartyMember> members = [];

    public string Id => id;
    public long Mission => mission;
    public IReadOnlyList<PartyMember> Members => members;
    public PartyMember Host => members[0];
    public bool IsFull => members.Count == Places;

    /// <summary>Until the battle begins.</summary>
    public bool IsGathering { get; set; } = true;

    /// <summary>All places are taken, the guests are ready, and nobody brings the same hero as another.</summary>
    public bool IsAbleToStart => IsGathering && IsFull && members.Skip(1).All(member => member.IsReady)
        && members.DistinctBy(member => member.Hero.HeroId).Count() == Places;

    public PartyMember? Find(long player) => members.FirstOrDefault(member => member.Player == player);

    public void Add(PartyMember member)
    {
        RequirePlace();
        members = [.. members, member];
    }

    /// <exception cref="SocketRefusal">Nobody can join any more.</exception>
    public void RequirePlace()
    {
        if (!IsGathering) throw new SocketRefusal(ResponseCode.PARTY_STARTED);
        if (IsFull) throw new SocketRefusal(ResponseCode.PARTY_FULL);
    }

    public void Remove(PartyMember member) => members = [.. members.Where(other => other != member)];

    public PartyInfoT ToTable() => new()
    {
        PartyId = id,
        MissionId = mission.ToString(CultureInfo.InvariantCulture),
        HostId = Host.Id,
        IsAbleToStart = IsAbleToStart,
    };
}

using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>Takes the finished table of a command to a member of a party.</summary>
delegate void PartyMessenger(PartyMember receiver, Command command, byte[] table);

/// <summary>
/// All parties. What a member does is told to the others, and to himself: he gets no other answer. All hear everything in the
/// same order.
/// </summary>
sealed class PartyList(PartyMessenger messenger)
{
    readonly Lock gate = new();
    readonly List<Party> parties = [];

    public Party? Find(string? id)
    {
        lock (gate) return parties.Find(party => party.Id.Equals(id?.Trim(), StringComparison.OrdinalIgnoreCase));
    }

    public Party? Of(long player)
    {
        lock (gate) return parties.Find(party => party.Find(player) is not null);
    }

    void Tell<T>(PartyMember receiver, Command command, T table) where T : class =>
        messenger(receiver, command, PlainTable.Write(table));

    void Tell<T>(IEnumerable<PartyMember> receivers, Command command, T table) where T : class
    {
        foreach (var receiver in receivers) Tell(receiver, command, table);
    }

    public void Create(PartyMember host, long mission)
    {
        lock (gate)
        {
            RequireFree(host);
            var party = new Party(FreeId(), mission);
            party.Add(host);
            parties.Add(party);
            Tell(host, Command.PARTY_CREATE, new ResponseCreatePartyT
            {
                PartyId = party.Id,
                PartyInfo = party.ToTable(),
                Players = [host.ToTable()],
            });
        }
    }

    void RequireFree(PartyMember member)
    {
        if (Of(member.Player) is not null) throw new SocketRefusal(ResponseCode.USER_IN_PARTY);
    }

    string FreeId()
    {
        string id;
        do id = SpokenCode.Make(6); while (Find(id) is not null);
        return id;
    }

    public void Join(PartyMember member, string? id)
    {
        lock (gate)
        {
            var party = Find(id) ?? throw new SocketRefusal(ResponseCode.PARTY_NOT_EXIST);
            RequireFree(member);
            party.Add(member);
            Tell(member, Command.PARTY_JOIN, new ResponseJoinPartyT
            {
                PartyId = party.Id,
                PartyInfo = party.ToTable(),
                Players = [.. party.Members.Select(one => one.ToTable())],
            });
            var others = party.Members.Where(other => other != member);
            Tell(others, Command.PARTY_NEW_JOIN, new ResponseNewJoinPartyT { PartyId = party.Id, PlayerInfo = member.ToTable() });
            // Clients take everybody whom they find there for unready until they hear otherwise.
            foreach (var ready in others.Where(static other => other.IsReady)) TellReady([member], party, ready);
        }
    }

    public void SetReady(long player, bool isReady)
    {
        lock (gate)
        {
            var (party, member) = Require(player);
            member.IsReady = isReady;
            TellReady(party.Members, party, member);
        }
    }

    void TellReady(IEnumerable<PartyMember> receivers, Party party, PartyMember member) =>
        Tell(receivers, Command.PARTY_READY,
            new ResponseReadyPartyT { PartyId = party.Id, PartyInfo = party.ToTable(), PlayerInfo = member.ToTable() });

    /// <summary>Who is ready stays with his hero.</summary>
    public void ChangeHero(long player, HeroInfoT hero)
    {
        lock (gate)
        {
            var (party, member) = Require(player);
            if (member.IsReady) throw new SocketRefusal(ResponseCode.INVALID_DATA);
            member.Hero = hero;
            Tell(party.Members, Command.PARTY_CHANGE_HERO, new ResponseChangeHeroPartyT
            {
                PartyId = party.Id,
                PartyInfo = party.ToTable(),
                PlayerInfo = member.ToTable(),
            });
        }
    }

    (Party, PartyMember) Require(long player) => Of(player) is { IsGathering: true } party
        ? (party, party.Find(player)!)
        : throw new SocketRefusal(ResponseCode.PARTY_NOT_IN_PARTY);

    Party RequireHost(long player)
    {
        var (party, member) = Require(player);
        return party.Host == member ? party : throw new SocketRefusal(ResponseCode.PARTY_NOT_HOST);
    }

    /// <summary>The host sends a guest away.</summary>
    public void Kick(long host, string? guest)
    {
        lock (gate)
        {
            var party = RequireHost(host);
            var member = party.Members.Skip(1).FirstOrDefault(member => member.Id == guest)
                ?? throw new SocketRefusal(ResponseCode.PARTY_PLAYER_NOT_FOUND);
            party.Remove(member);
            var news = new ResponseKickPartyT { PartyId = party.Id, PlayerId = member.Id, PartyInfo = party.ToTable() };
            Tell(party.Members.Append(member), Command.PARTY_KICK, news);
        }
    }

    /// <summary>The last one who leaves ends the party.</summary>
    public void Leave(long player)
    {
        lock (gate)
        {
            if (Of(player) is not { } party) return;
            var member = party.Find(player)!;
            party.Remove(member);
            if (party.Members.Count == 0) parties.Remove(party);
            else if (party.IsGathering)
            {
                var news = new ResponseLeavePartyT { PartyId = party.Id, PlayerId = member.Id, PartyInfo = party.ToTable() };
                Tell(party.Members, Command.PARTY_LEAVE, news);
            }
        }
    }

    /// <param name="open">Opens a room for the battle, and gives the id of the match.</param>
    public void Start(long host, Func<Party, string> open)
    {
        lock (gate)
        {
            var party = RequireHost(host);
            if (!party.IsAbleToStart) throw new SocketRefusal(ResponseCode.PARTY_NOT_READY);
            string match = open(party);
            party.IsGathering = false;
            foreach (var member in party.Members)
            {
                Tell(member, Command.PARTY_START, new ResponseStartPartyT
                {
                    PartyId = party.Id,
                    MatchId = match,
                    RelayServer = $"{member.Host.Host}:{member.Host.Port}",
                    PartyInfo = party.ToTable(),
                });
            }
        }
    }
}

using System.Globalization;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The sockets of players who are in a party, or on their way into one.</summary>
sealed class PartyHub : SocketHub
{
    public PartyHub(Realm realm) : base(realm) => Parties = new(Tell);

    public PartyList Parties { get; }

    void Tell(PartyMember receiver, Command command, byte[] table) =>
        Find(receiver.Player)?.Send(HandlerId.PARTY, command, ResponseCode.SUCCESS, table);

    protected override void Take(PlayerSocket socket, BaseMessageT message)
    {
        long player = socket.Player;
        switch (message.Command)
        {
            case Command.PARTY_CREATE: Create(socket, socket.Read<RequestCreatePartyT>(message)); break;
            case Command.PARTY_JOIN: Join(socket, socket.Read<RequestJoinPartyT>(message)); break;
            case Command.PARTY_READY: Parties.SetReady(player, socket.Read<RequestReadyPartyT>(message).Ready); break;
            case Command.PARTY_CHANGE_HERO: ChangeHero(player, socket.Read<RequestChangeHeroPartyT>(message).HeroId); break;
            case Command.PARTY_KICK: Parties.Kick(player, socket.Read<RequestKickPartyT>(message).PlayerId); break;
            case Command.PARTY_LEAVE: Parties.Leave(player); break;
            case Command.PARTY_START: Parties.Start(player, Realm.Rooms.Open); break;
        }
    }

    /// <summary>Clients leave a party by closing its socket.</summary>
    protected override void Leave(long player) => Parties.Leave(player);

    void Create(PlayerSocket socket, RequestCreatePartyT asked)
    {
        long mission = long.TryParse(asked.MissionId, CultureInfo.InvariantCulture, out long id) ? id : 0;
        Parties.Create(Realm.Read(socket.Player, turn => Member(turn, socket, mission, asked.HeroId, isHost: true)), mission);
    }

    void Join(PlayerSocket socket, RequestJoinPartyT asked)
    {
        var party = Parties.Find(asked.PartyId) ?? throw new SocketRefusal(ResponseCode.PARTY_NOT_EXIST);
        Parties.Join(Realm.Read(socket.Player, turn => Member(turn, socket, party.Mission, asked.HeroId, isHost: false)),
            party.Id);
    }

    PartyMember Member(Turn turn, PlayerSocket socket, long mission, uint hero, bool isHost)
    {
        if (Realm.Rooms.Of(turn.Player) is not null) throw new SocketRefusal(ResponseCode.USER_IN_PARTY);
        RequireMission(turn, mission, isHost);
        return new(turn.Player, turn.Name, socket.Host, Hero(turn, hero));
    }

    void ChangeHero(long player, uint hero) => Parties.ChangeHero(player, Realm.Read(player, turn => Hero(turn, hero)));

    /// <summary>As the player has raised him, whatever his client says.</summary>
    static HeroInfoT Hero(Turn turn, long id)
    {
        var hero = turn.Heroes.Find(id) ?? throw new Refusal(HERO_NOT_ACQUIRED_YET);
        return new() { HeroId = (uint)id, HeroLevel = (uint)hero.Level, HeroRank = (uint)hero.Rank };
    }

    /// <exception cref="Refusal">The player can't fight there together with others.</exception>
    /// <param name="isHost">The host alone pays energy.</param>
    static void RequireMission(Turn turn, long id, bool isHost)
    {
        if (turn.Tables.GetMissionMaster(id) is not { Type: MissionTypes.Showdown } mission) throw new Refusal(UNKNOWN_MISSION);
        turn.Missions.RequireOpen(mission);
        if (isHost && turn.Purse.Energy.Amount < mission.EnergyCost) Turn.Refuse(NOT_ENOUGH_ENERGY);
    }

    /// <summary>Tells where a new party gathers.</summary>
    public static net.tamrel.vorsk.schema.party.ResponseCreatePartyT Prepare(
        Turn turn, net.tamrel.vorsk.schema.party.RequestCreatePartyT asked)
    {
        RequireMission(turn, asked.MissionId, isHost: true);
        Hero(turn, asked.HeroId);
        return new() { PartyServer = turn.Socket("party") };
    }
}

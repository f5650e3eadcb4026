using System.Globalization;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>The socket that every player at home keeps open. Who has one is online, and can be invited.</summary>
sealed class Connector(Realm realm) : SocketHub(realm)
{
    public bool IsOnline(long player) => Find(player) is not null;

    protected override void Take(PlayerSocket socket, BaseMessageT message)
    {
        switch (message.Command)
        {
            case Command.PARTY_FIND: FindParty(socket, socket.Read<RequestFindPartyT>(message)); break;
            case Command.PARTY_INVITE: Invite(socket, socket.Read<RequestInvitePartyT>(message)); break;
        }
    }

    void FindParty(PlayerSocket socket, RequestFindPartyT asked)
    {
        var party = Realm.Parties.Find(asked.PartyId) ?? throw new SocketRefusal(ResponseCode.PARTY_NOT_EXIST);
        party.RequirePlace();
        Tell(socket, Command.PARTY_FIND, new ResponseFindPartyT { PartyId = party.Id, PartyHost = socket.Address("party") });
    }

    /// <summary>An invitation is only a message: whether there is still a place counts when the invited player joins.</summary>
    void Invite(PlayerSocket socket, RequestInvitePartyT asked)
    {
        if (Realm.Parties.Of(socket.Player) is not { } party || party.Id != asked.PartyId)
            throw new SocketRefusal(ResponseCode.PARTY_NOT_IN_PARTY);
        party.RequirePlace();
        long friend = long.TryParse(asked.PlayerId, CultureInfo.InvariantCulture, out long id) ? id : 0;
        if (Find(friend) is not { } invited || !Realm.Read(socket.Player, turn => Friends.AreFriends(turn, friend)))
            throw new SocketRefusal(ResponseCode.USER_OFFLINE);
        if (Realm.Parties.Of(friend) is not null) throw new SocketRefusal(ResponseCode.USER_IN_PARTY);
        Tell(invited, Command.PARTY_INVITE, new ResponseInvitePartyT
        {
            PartyId = party.Id,
            PlayerId = asked.PlayerId,
            PartyHost = invited.Address("party"),
            Message = party.Find(socket.Player)?.Name,
        });
    }

    static void Tell<T>(PlayerSocket socket, Command command, T table) where T : class =>
        socket.Send(HandlerId.PARTY_CONNECTOR, command, ResponseCode.SUCCESS, PlainTable.Write(table));
}

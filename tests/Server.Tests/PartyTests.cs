using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;
using static net.tamrel.vorsk.schema.socket.ResponseCode;

namespace Vorsk.Server.Tests;

public sealed class PartyTests
{
    readonly List<(long Receiver, Command Command, byte[] Table)> told = [];
    readonly PartyList parties;

    public PartyTests() => parties = new((receiver, command, table) => told.Add((receiver.Player, command, table)));

    static PartyMember Member(long player, uint hero) =>
        new(player, $"Player {player}", $"http://host{player}:5055", new() { HeroId = hero, HeroLevel = 1, HeroRank = 1 });

    T Last<T>(long receiver, Command command) where T : class =>
        PlainTable.Read<T>(told.Last(news => news.Receiver == receiver && news.Command == command).Table,
            new(_ => { }, _ => { }))!;

    static void Refused(ResponseCode code, Action act) => Assert.Equal(code, Assert.Throws<SocketRefusal>(act).Code);

    string Gather(params uint[] heroes)
    {
        parties.Create(Member(1, heroes[0]), mission: 301000001);
        string id = Last<ResponseCreatePartyT>(1, Command.PARTY_CREATE).PartyId;
        for (int i = 1; i < heroes.Length; i++) parties.Join(Member(i + 1, heroes[i]), id);
        return id;
    }

    [Fact]
    public void ThreeReadyPlayersWithDifferentHeroesCanStart()
    {
        string id = Gather(101, 301, 301);
        Assert.Equal(["1", "2", "3"], Last<ResponseJoinPartyT>(3, Command.PARTY_JOIN).Players.Select(player => player.PlayerId));
        Assert.Equal("3", Last<ResponseNewJoinPartyT>(1, Command.PARTY_NEW_JOIN).PlayerInfo.PlayerId);
        Refused(PARTY_FULL, () => parties.Join(Member(4, 401), id));
        Refused(USER_IN_PARTY, () => parties.Join(Member(3, 401), id));
        Refused(PARTY_NOT_EXIST, () => parties.Join(Member(4, 401), "none"));

        parties.SetReady(2, true);
        parties.SetReady(3, true);
        Assert.False(Last<ResponseReadyPartyT>(1, Command.PARTY_READY).PartyInfo.IsAbleToStart);
        Refused(PARTY_NOT_READY, () => parties.Start(1, _ => "match"));
        Refused(INVALID_DATA, () => parties.ChangeHero(3, new() { HeroId = 401 }));
        parties.SetReady(3, false);
        parties.ChangeHero(3, new() { HeroId = 401 });
        Refused(PARTY_NOT_READY, () => parties.Start(1, _ => "match"));
        parties.SetReady(3, true);
        Assert.True(Last<ResponseReadyPartyT>(1, Command.PARTY_READY).PartyInfo.IsAbleToStart);
        Refused(PARTY_NOT_HOST, () => parties.Start(2, _ => "match"));
        Refused(PARTY_NOT_IN_PARTY, () => parties.Start(9, _ => "match"));

        Assert.Throws<InvalidOperationException>(() => parties.Start(1, _ => throw new InvalidOperationException()));
        parties.Start(1, _ => "match");
        var start = Last<ResponseStartPartyT>(3, Command.PARTY_START);
        Assert.Equal(("match", "host3:5055"), (start.MatchId, start.RelayServer));
        parties.Leave(3);
        Refused(PARTY_STARTED, () => parties.Join(Member(4, 401), id));
    }

    /// <summary>All are told the way into the battle by the address that their own client has named.</summary>
    [Fact]
    public void NobodyIsInAPartyWhoseServerHasAnImpossibleAddress() =>
        Assert.Throws<UriFormatException>(() => new PartyMember(1, "Player", "http://localhost:99999", new()));

    [Fact]
    public void WhoComesLaterHearsWhoIsReady()
    {
        string id = Gather(101, 301);
        parties.SetReady(2, true);
        parties.Join(Member(3, 401), id);
        Assert.True(Last<ResponseReadyPartyT>(3, Command.PARTY_READY).PlayerInfo is { PlayerId: "2", IsReady: true });
    }

    [Fact]
    public void WhoStaysLongestIsTheHostAndTheLastOneEndsTheParty()
    {
        string id = Gather(101, 301, 401);
        Refused(PARTY_NOT_HOST, () => parties.Kick(2, "3"));
        Refused(PARTY_PLAYER_NOT_FOUND, () => parties.Kick(1, "1"));
        parties.Kick(1, "3");
        Assert.Equal("3", Last<ResponseKickPartyT>(3, Command.PARTY_KICK).PlayerId);
        parties.Leave(1);
        var left = Last<ResponseLeavePartyT>(2, Command.PARTY_LEAVE);
        Assert.Equal(("1", "2"), (left.PlayerId, left.PartyInfo.HostId));
        parties.Leave(2);
        Assert.Null(parties.Find(id));
    }
}

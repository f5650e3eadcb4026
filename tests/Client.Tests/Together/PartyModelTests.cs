namespace Vorsk.Client.Tests;

public sealed class PartyModelTests
{
    readonly ClientPartyInfo party = new("ABCDEF", 301000001) { HostID = "1" };

    static PartyPlayerInfo Member(string id, uint hero = 101, bool isReady = false) =>
        new(id, $"Player {id}", hero, 5, 1, isReady);

    [Fact]
    public void APartyHoldsThreeDifferentPlayers()
    {
        Assert.True(party.TryAddPlayer(Member("1")));
        Assert.False(party.TryAddPlayer(Member("1")));
        Assert.True(party.TryAddPlayer(Member("2")) && party.TryAddPlayer(Member("3")));
        Assert.False(party.TryAddPlayer(Member("4")));
        Assert.Null(party.GetPlayer(3));
        Assert.False(party.TryRemovePlayer("4"));
        Assert.True(party.TryRemovePlayer("1"));
        Assert.Equal(("2", 2), (party.GetPlayer(0)?.PlayerId, party.GetPartyCount()));
        Assert.Null(party.GetHostPlayerInfo());
        party.ClearParty();
        Assert.Equal(0, party.GetPartyCount());
    }

    [Fact]
    public void AMemberTakesOverWhatCanChangeButStaysHimself()
    {
        var member = new PartyPlayerInfo("1", "Kim", 101, 5, 1, isReady: false) { HeroPower = 900 };
        member.CopyFrom(new("2", "Lou", 301, 7, 2, isReady: true) { HeroPower = 100 });
        Assert.Equal(("1", "Lou", 301u, 7u, 2u, true, 900),
            (member.PlayerId, member.Name, member.HeroId, member.HeroLevel, member.HeroRank, member.IsReady, member.HeroPower));
    }

    [Theory]
    [InlineData(true, true, true, true)]
    [InlineData(false, true, true, true)]
    [InlineData(true, true, false, false)]
    [InlineData(true, true, null, false)]
    public void ItCanStartWhenBothGuestsAreReady(bool host, bool second, bool? third, bool expected)
    {
        party.TryAddPlayer(Member("1", isReady: host));
        party.TryAddPlayer(Member("2", isReady: second));
        if (third is { } isReady) party.TryAddPlayer(Member("3", isReady: isReady));
        Assert.Equal(expected, party.IsAllExceptHostReady);
    }
}

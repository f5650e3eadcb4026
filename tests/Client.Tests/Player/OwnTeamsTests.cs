using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class OwnTeamsTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();
    readonly List<UserTeamT> stored = [Team(0, 101, 201, 301), Team(1, 0, 201, 0), Team(2, 101, 301, 0)];

    public OwnTeamsTests()
    {
        server.On<GetUserTeamList>(_ => new ResponseGetTeamListT
        {
            TeamList = [.. stored.Select(static team =>
                Team(team.TeamIndex, team.UserHero1.Id, team.UserHero2.Id, team.UserHero3.Id))],
        });
        server.On<UpdateUserTeam>(change =>
        {
            var wanted = change.Request;
            stored[int.Parse(wanted.TeamId[1..])] =
                Team(int.Parse(wanted.TeamId[1..]), wanted.HeroId1, wanted.HeroId2, wanted.HeroId3);
            return Array.Empty<byte>();
        });
    }

    static OwnTeams Teams => OwnTeams.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("101 201 301", 401, 0, "401 201 301")]
    [InlineData("101 201 301", 401, 1, "101 401 301")]
    [InlineData("101 201 301", 101, 2, "301 201 101")]
    [InlineData("101 201 301", 201, 0, "201 101 301")]
    [InlineData("101 201 301", 201, 1, "101 201 301")]
    [InlineData("0 201 301", 301, 0, "301 201 0")]
    [InlineData("0 201 301", 201, 0, "0 201 301")]
    [InlineData("0 201 0", 201, 2, "0 201 0")]
    [InlineData("0 201 0", 401, 1, "0 401 0")]
    [InlineData("0 201 0", 401, 2, "0 201 401")]
    public void HeroesTakePlacesAndChangeThem(string before, long hero, int slot, string after)
    {
        long[] ids = [.. before.Split(' ').Select(long.Parse)];
        stored[0] = Team(0, ids[0], ids[1], ids[2]);
        Teams.Load();
        Assert.Equal(before != after, Teams.Accepts(slot, hero));
        Teams.ChangeModel(slot, hero);
        Assert.Equal((after, after), (Shown(), Stored(0)));
        Assert.Equal("0 201 0", Stored(1));
    }

    [Fact]
    public void TheMiddleIsNeverEmpty()
    {
        Teams.Load();
        Teams.RemoveCharacter(OwnTeams.Middle);
        Assert.Single(server.Asked);
        Teams.RemoveCharacter(OwnTeams.Left);
        Teams.RemoveCharacter(OwnTeams.Left);
        Assert.Equal(("0 201 301", 2), (Stored(0), server.Asked.Count));
        Teams.Select(1);
        Assert.Equal((false, true), (Teams.CanUse(201), Teams.CanUse(101)));
    }

    [Fact]
    public void AHeroMayServeInSeveralTeams()
    {
        Teams.Load();
        Assert.Equal(["t0", "t1", "t2", "", ""], Teams.TeamIds);
        Assert.Equal([101, 201, 301], Heroes.Instance.HeroTeamInfo.Keys.Where(static id => id != 0).Order());
        Teams.Select(2);
        Teams.ChangeModel(OwnTeams.Left, 301);
        Assert.Equal(("301 101 0", "101 201 301"), (Stored(2), Stored(0)));
    }

    [Fact]
    public void TheNewestChangeIsTheLastToArrive()
    {
        Teams.Load();
        server.Holds = true;
        Teams.ChangeModel(OwnTeams.Left, 401);
        Teams.ChangeModel(OwnTeams.Left, 402);
        Teams.ChangeModel(OwnTeams.Left, 403);
        Assert.Equal((2, false), (server.Asked.Count, Teams.IsSettled));
        server.LetGo();
        Assert.Equal(("403 201 301", 3, true), (Stored(0), server.Asked.Count, Teams.IsSettled));
    }

    [Fact]
    public void AnAnswerFromBeforeAChangeDoesNotTakeItBack()
    {
        Teams.Load();
        server.Holds = true;
        Teams.Load();
        Teams.ChangeModel(OwnTeams.Left, 401);
        server.LetGo();
        Assert.Equal(("401 201 301", "401 201 301", true), (Shown(), Stored(0), Teams.IsSettled));
    }

    [Fact]
    public void AnAnswerFromBeforeAPurchaseDoesNotTakeTheTeamAway()
    {
        Teams.Load();
        server.Holds = true;
        Teams.Load();
        var (older, bought) = (server.Asked[^1], Team(3, 101, 201, 301));
        server.On<GetUserTeamList>(asked =>
            new ResponseGetTeamListT { TeamList = asked == older ? [.. stored] : [.. stored, bought] });
        Teams.Add(bought);
        server.LetGo();
        Assert.True(Teams.Owns(3));
    }

    [Fact]
    public void ATeamThatTheServerRefusedIsTheServersAgain()
    {
        Teams.Load();
        server.On<UpdateUserTeam>(static _ => NETWORKCONSTANTS.INVALID_INPUT);
        Teams.ChangeModel(OwnTeams.Left, 401);
        Assert.Equal(("101 201 301", true), (Shown(), Teams.IsSettled));
    }

    [Fact]
    public void NothingIsChangedBeforeTheTeamsAreKnown()
    {
        Teams.ChangeModel(OwnTeams.Left, 401);
        Teams.Select(1);
        Teams.Select(4);
        Assert.Equal((0, 0, false), (server.Asked.Count, Teams.CurrentGroupSelection, Teams.IsSettled));
    }

    static string Shown() => string.Join(' ', Enumerable.Range(0, OwnTeams.Places).Select(static slot => Teams[slot].ID));

    string Stored(int team) => $"{stored[team].UserHero1.Id} {stored[team].UserHero2.Id} {stored[team].UserHero3.Id}";

    static UserTeamT Team(int index, long left, long middle, long right) => new()
    {
        TeamId = $"t{index}",
        TeamIndex = index,
        UserHero1 = new() { Id = left },
        UserHero2 = new() { Id = middle },
        UserHero3 = new() { Id = right },
    };
}

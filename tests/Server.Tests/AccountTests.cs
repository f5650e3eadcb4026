using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class AccountTests
{
    [Fact]
    public async Task ADeviceFindsItsAccountAgain()
    {
        await using var world = new TestServer();
        using var before = new Player(world, await world.Start());
        await before.Refused(INVALID_INPUT, new Register(""));
        await before.Refused(INVALID_INPUT, new Register(new string('x', 129)));
        ulong first = (await before.Ask(new Register("device"))).UserId;
        using var after = new Player(world, await world.Start());
        Assert.Equal(first, (await after.Ask(new Register("device"))).UserId);
        Assert.NotEqual(first, (await after.Ask(new Register("another"))).UserId);
    }

    [Fact]
    public async Task NobodyGetsInWithoutALogInOrWithAnotherVersion()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        Assert.Equal(8, player.AssetVersion!.Length);
        player.Version = "0.9+abc";
        await player.Refused(FORCE_UPDATE, new GetServerTime());
        player.Version = "1.0+abc";
        await player.Refused(UNKNOWN_CLIENT_VERSION, new GetServerTime());
        Assert.Equal(8, player.AssetVersion.Length);
        (player.Version, player.Token) = (TestServer.Version, "made up");
        await player.Refused(AUTH_FAILED, new MyInfo());
        player.Token = null;
        await player.Refused(AUTH_FAILED, new MyInfo());
        await player.Refused(WRONG_ACCESS_TOKEN_SOCIAL, new LoginSocial("token"));
    }

    [Fact]
    public async Task EveryoneBeginsWithThreeHeroesInThreeTeams()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        var info = await player.Ask(new MyInfo());
        Assert.Equal((1, 66, 66, 300, true), (info.Level, info.Energy, info.EnergyCap, info.Gold, info.FreeChangeName));
        var teams = (await player.Ask(new GetUserTeamList())).TeamList;
        Assert.Equal(3, teams.Count);
        Assert.All(teams, team => Assert.Equal([101, 301, 401], [team.UserHero1.Id, team.UserHero2.Id, team.UserHero3.Id]));
        Assert.Equal((1, 1, 0), (teams[0].UserHero1.Level, teams[0].UserHero1.Skill1.Level, teams[0].UserHero1.Weapon.Level));
        Assert.StartsWith("ws://127.0.0.1", (await player.Ask(new HomeInfoMessage())).ConnectorServer);
    }

    [Fact]
    public async Task TheFirstNameIsFreeAndNoNameIsTakenTwice()
    {
        await using var world = new TestServer();
        using var ann = await world.Join("ann");
        using var bob = await world.Join("bob");
        string[] refused =
            ["", "  ", "a\tb", "a\nb", "a\u202eb", new string('x', 17), "<#FFFFFF>Bob", "Bob</color>", "<color=\"#FFFFFF>"];
        foreach (string name in refused)
            await ann.Refused(INVALID_NAME, new ChangeName(name));
        Assert.Equal("Ann 1.", (await ann.Ask(new ChangeName(" Ann 1. "))).Name);
        await bob.Refused(NOT_AVAILABLE_NAME, new ChangeName("ANN 1."));
        await bob.Ask(new ChangeName("<กำลัง>"));
        await ann.Refused(NOT_ENOUGH_MONEY, new ChangeName("Anna"));
        using var rich = await world.JoinRich();
        await rich.Ask(new ChangeName("Rich"));
        await rich.Ask(new ChangeName("RICH"));
        var info = await rich.Ask(new MyInfo());
        Assert.Equal(("RICH", 100_000 - 100, false), (info.Name, info.Gem, info.FreeChangeName));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public async Task FinishedLessonsBeginAnewOnlyForDevelopers(bool developer)
    {
        await using var world = new TestServer { Developer = developer };
        using var player = await world.Join();
        await player.Refused(INVALID_INPUT, new UpdateTutorial(new string('x', 65), 1, false));
        await player.Ask(new UpdateTutorial("END", 1, isFinished: true));
        await player.Ask(new UpdateTutorial("AGAIN", 2, isFinished: false));
        var info = await player.Ask(new MyInfo());
        Assert.Equal(("AGAIN", 2, !developer), (info.Checkpoint, info.FlowVersion, info.IsFinished));
    }

    [Fact]
    public async Task ADeviceThatWasUnboundBeginsAnew()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        string first = (await player.Ask(new MyInfo())).VorskId;
        await player.Ask(new UnbindAccount());
        await player.Refused(AUTH_FAILED, new MyInfo());
        using var again = await world.Join();
        Assert.NotEqual(first, (await again.Ask(new MyInfo())).VorskId);
    }
}

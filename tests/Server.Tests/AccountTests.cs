namespace Vorsk.Server.Tests;

public sealed class AccountTests
{
    [Fact]
    public async Task A_device_finds_its_account_again()
    {
        await using var world = new TestServer();
        using var before = new Player(await world.Start());
        ulong first = (await before.Ask(new Register("device")))!.UserId;
        using var after = new Player(await world.Start());
        Assert.Equal(first, (await after.Ask(new Register("device")))!.UserId);
        Assert.NotEqual(first, (await after.Ask(new Register("another")))!.UserId);
    }

    [Fact]
    public async Task Everyone_begins_with_three_heroes_in_three_teams()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        var info = (await player.Ask(new MyInfo()))!;
        Assert.Equal((1, 66, 66, 300, true), (info.Level, info.Energy, info.EnergyCap, info.Gold, info.FreeChangeName));
        var teams = (await player.Ask(new GetUserTeamList()))!.TeamList;
        Assert.Equal(3, teams.Count);
        Assert.All(teams, team => Assert.Equal([101, 301, 401], [team.UserHero1.Id, team.UserHero2.Id, team.UserHero3.Id]));
        Assert.Equal((1, 1, 0), (teams[0].UserHero1.Level, teams[0].UserHero1.Skill1.Level, teams[0].UserHero1.Weapon.Level));
    }
}

using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class HeroTests
{
    const long Anvil = 101, Quill = 301, Kite = 201, Plum = 800001, Honeycake = 800002, Nails = 500011;

    [Fact]
    public async Task HeroesAreRecruitedFedAndRankedUp()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await player.Refused(UNKNOWN_HERO, new HeroAcquire(1));
        await player.Refused(HERO_IS_EXISTED, new HeroAcquire(Anvil));
        await player.Refused(NOT_ENOUGH_ITEM, new HeroAcquire(Kite));
        await player.Get(300201, 10);
        var kite = (await player.Ask(new HeroAcquire(Kite))).UserHero;
        Assert.Equal((Kite, 1, 1, 0), (kite.Id, kite.Level, kite.Rank, player.Items[300201]));

        await player.Refused(HERO_NOT_ACQUIRED_YET, new HeroLevel(102, [(Plum, 1)]));
        await player.Refused(UNKNOWN_ITEM, new HeroLevel(Kite, [(Nails, 1)]));
        await player.Refused(INVALID_INPUT, new HeroLevel(Kite, [(Plum, -1)]));
        await player.Refused(NOT_ENOUGH_ITEM, new HeroLevel(Kite, [(Plum, 1)]));
        await player.Get(Honeycake, 100);
        var fed = await player.Ask(new HeroLevel(Kite, [(Honeycake, 100)]));
        Assert.Equal(10, fed.Level);
        Assert.Equal(100 - fed.UsedItems[0].Num, player.Items[Honeycake]);
        Assert.InRange(fed.Exp, (fed.UsedItems[0].Num - 1) * 2000 + 1, fed.UsedItems[0].Num * 2000);
        await player.Refused(HERO_MAX_LEVEL, new HeroLevel(Kite, [(Honeycake, 1)]));

        await player.Refused(HERO_NOT_ACQUIRED_YET, new HeroRankUp(102));
        await player.Refused(NOT_ENOUGH_ITEM, new HeroRankUp(Kite));
        await player.Get(300201, 15 + 25 + 40 + 60 + 80);
        for (int rank = 2; rank <= 6; rank++) Assert.Equal(rank, (await player.Ask(new HeroRankUp(Kite))).Rank);
        await player.Refused(HERO_MAX_RANK, new HeroRankUp(Kite));

        Assert.Equal(4, (await player.Ask(new GetHeroList())).HeroList.Count);
        await player.Refused(INVALID_INPUT, new GetHeroDetailMessage(1_000_000, Kite));
        await player.Refused(HERO_NOT_ACQUIRED_YET, new GetHeroDetailMessage(0, 102));
    }

    [Fact]
    public async Task SkillsAndGearAreLearntAndImproved()
    {
        const long Skill = 10121, First = 101211, Second = 101212, Weapon = 10161;
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        await player.Refused(HERO_NOT_ACQUIRED_YET, new UnlockSkill(20121, 201212));
        await player.Refused(UNKNOWN_SKILL_MOD, new UnlockSkill(Skill, 301212));
        await player.Refused(SKILL_ALREADY_UNLOCKED, new UnlockSkill(Skill, First));
        await player.Refused(HERO_NOT_MET_REQUIRED_LEVEL, new UnlockSkill(Skill, Second));
        await player.Refused(SKILL_NOT_UNLOCKED_YET, new UpgradeSkill(Second, 1));
        await player.Refused(SKILL_NOT_UNLOCKED_YET, new EquipSkill(Anvil, Skill, Second));
        await player.Refused(UNKNOWN_SKILL_MOD, new EquipSkill(Quill, Skill, First));
        await player.Refused(INVALID_INPUT, new UpgradeSkill(First, 2));

        await player.Raise(Anvil);
        await player.Refused(NOT_ENOUGH_ITEM, new UnlockSkill(Skill, Second));
        foreach (long book in new[] { 600001, 600002, 600003, 600004 }) await player.Get(book, 3);
        await player.Ask(new UnlockSkill(Skill, Second));
        await player.Ask(new EquipSkill(Anvil, Skill, Second));
        for (int level = 2; level <= 6; level++) await player.Ask(new UpgradeSkill(Second, 1));
        await player.Refused(UNKNOWN_SKILL_LEVEL, new UpgradeSkill(Second, 1));

        await player.Refused(UNKNOWN_GEAR, new UpgradeGear(20161, 1));
        await player.Refused(UNKNOWN_GEAR, new UpgradeGear(1, 1));
        await player.Refused(INVALID_INPUT, new UpgradeGear(Weapon, 20));
        await player.Ask(new UpgradeGear(Weapon, 1));
        await player.Refused(NOT_ENOUGH_ITEM, new UpgradeGear(Weapon, 1));
        foreach (long material in new[] { 500011, 500012, 500013, 500051 }) await player.Get(material, 10_000);
        for (int level = 2; level <= 20; level++) await player.Ask(new UpgradeGear(Weapon, 1));
        await player.Refused(UNKNOWN_GEAR_LEVEL, new UpgradeGear(Weapon, 1));

        var anvil = (await player.Ask(new GetHeroDetailMessage(0, Anvil))).HeroDetail;
        Assert.Equal((Second, 6, 20), (anvil.Skill1.ModId, anvil.Skill1.Level, anvil.Weapon.Level));
        Assert.Equal([1, 6, 0, 0], anvil.Skill1.ModList.Select(mod => mod.Level));
    }

    [Fact]
    public async Task ALevelIsAskedOfTheHeroNotOfThePlayer()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        foreach (long material in new[] { 500011, 500021, 500031, 500041 }) await player.Get(material, 1000);
        await player.Ask(new UpgradeGear(10161, 1));
        await player.Refused(HERO_NOT_MET_REQUIRED_LEVEL, new UpgradeGear(10161, 1));
    }

    [Fact]
    public async Task TeamsHoldOwnHeroesOnceEach()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        using var other = await world.Join("other");
        var team = (await player.Ask(new GetUserTeamList())).TeamList[1];
        string others = (await other.Ask(new GetUserTeamList())).TeamList[1].TeamId;
        await player.Refused(INVALID_INPUT, new UpdateUserTeam(others, Anvil, 0, 0));
        await player.Refused(INVALID_INPUT, new UpdateUserTeam(team.TeamId, 0, 0, 0));
        await player.Refused(HERO_NOT_ACQUIRED_YET, new UpdateUserTeam(team.TeamId, Anvil, Kite, 0));
        await player.Refused(DUPLICATE_HERO_ID_IN_TEAM, new UpdateUserTeam(team.TeamId, Anvil, 0, Anvil));
        await player.Ask(new UpdateUserTeam(team.TeamId, 0, Quill, 0));
        await other.Refused(NOT_ENOUGH_MONEY, new PurchaseUserTeam());
        for (int index = 3; index < 5; index++)
        {
            var bought = (await player.Ask(new PurchaseUserTeam())).NewTeam;
            Assert.Equal((index, Anvil), (bought.TeamIndex, bought.UserHero1.Id));
        }
        await player.Refused(MAX_USER_TEAM, new PurchaseUserTeam());
        var teams = (await player.Ask(new GetUserTeamList())).TeamList;
        Assert.Equal((5, null, Quill), (teams.Count, teams[1].UserHero1, teams[1].UserHero2.Id));
        Assert.Equal(100_000 - 800, player.Items[100001]);
    }
}

using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace endpoint;

/// <summary>
/// The heroes and teams of a game without a server: all heroes are there from the beginning, and rise for nothing.
/// </summary>
sealed class OfflineHeroes
{
    const int Level = 15, Rank = 3;

    readonly List<UserHeroT> heroes =
        [.. App.Tables.Of<HeroMaster>().Where(static hero => !Lacking.Contains(hero.Id)).Select(Make)];
    readonly List<UserTeamT> teams;

    /// <summary>Heroes whom the player lacks at first.</summary>
    internal static IReadOnlyCollection<long> Lacking { get; set; } = [];

    OfflineHeroes() => teams = [.. Enumerable.Range(0, OwnTeams.Most).Select(MakeTeam)];

    public static void Answer(OfflineServer server)
    {
        var made = new Lazy<OfflineHeroes>(static () => new());
        server.On<GetCompactHeroList>(_ =>
            new ResponseGetCompactHeroListT { HeroList = [.. made.Value.heroes.Select(Summarise)] });
        server.On<GetHeroDetailMessage>(message =>
            new ResponseGetHeroDetailT { HeroDetail = made.Value.Find(message.Request.HeroId) });
        server.On<GetUserTeamList>(_ => new ResponseGetTeamListT { TeamList = made.Value.teams });
        server.On<UpdateUserTeam>(message => made.Value.Change(message.Request));
        server.On<HeroAcquire>(message => made.Value.Recruit(message.Request.Id));
        server.On<HeroLevel>(message => made.Value.Feed(message.Request));
        server.On<HeroRankUp>(message => made.Value.RankUp(message.Request.HeroId));
        server.On<UpgradeGear>(message => made.Value.Improve(message.Request));
        server.On<UpgradeSkill>(message => made.Value.Improve(message.Request.ModId));
        server.On<UnlockSkill>(message => made.Value.Improve(message.Request.ModId));
        server.On<EquipSkill>(message => made.Value.Equip(message.Request));
    }

    static UserHeroT Make(HeroMaster hero) => new()
    {
        Id = hero.Id,
        Level = Level,
        Rank = Rank,
        Exp = new HeroGrowth(App.Tables, hero).ExpOf(Level) ?? 0,
        Skill1 = Skill(hero.SkillGroup1Id),
        Skill2 = Skill(hero.SkillGroup2Id),
        Skill3 = Skill(hero.SkillGroup3Id),
        Skill4 = Skill(hero.SkillGroup4Id),
        Weapon = new() { Id = hero.Gear1Id ?? 0 },
        Head = new() { Id = hero.Gear2Id ?? 0 },
        Body = new() { Id = hero.Gear3Id ?? 0 },
        Legs = new() { Id = hero.Gear4Id ?? 0 },
    };

    static HeroSkillT Skill(long? group)
    {
        var mods = App.Tables.Of<HeroSkillMaster>().Group(group)
            .Select(static (mod, i) => new SkillModT { Id = mod.Id, Level = i == 0 ? 1 : 0 }).ToList();
        return new() { Id = group ?? 0, IsUnlock = true, Level = 1, ModId = mods.FirstOrDefault()?.Id ?? 0, ModList = mods };
    }

    UserTeamT MakeTeam(int index) =>
        new() { TeamId = $"{index}", TeamIndex = index, UserHero1 = Find(101), UserHero2 = Find(401), UserHero3 = Find(301) };

    static UserHeroSummaryT Summarise(UserHeroT hero) =>
        new() { Id = hero.Id, Level = hero.Level, Exp = hero.Exp, Rank = hero.Rank };

    UserHeroT? Find(long id) => heroes.Find(hero => hero.Id == id);

    byte[] Change(RequestUpdateTeamT wanted)
    {
        if (teams.Find(team => team.TeamId == wanted.TeamId) is { } team)
            (team.UserHero1, team.UserHero2, team.UserHero3) = (Find(wanted.HeroId1), Find(wanted.HeroId2), Find(wanted.HeroId3));
        return [];
    }

    ResponseHeroAcquireT Recruit(long id)
    {
        var hero = Make(App.Tables.GetHeroMaster(id)!);
        (hero.Level, hero.Exp, hero.Rank) = (1, 0, 1);
        heroes.Add(hero);
        return new() { UserHero = hero };
    }

    ResponseHeroLevelT Feed(RequestHeroLevelT food)
    {
        var hero = Find(food.HeroId)!;
        var growth = new HeroGrowth(App.Tables, App.Tables.GetHeroMaster(hero.Id)!);
        long gained = food.MaterialList.Sum(static item => item.Num * (App.Tables.GetItemMaster(item.ItemId)?.Param0 ?? 0));
        hero.Exp = Math.Min(hero.Exp + gained, growth.MaxExp((int)hero.Rank));
        hero.Level = growth.LevelAt(hero.Exp);
        return new() { HeroId = hero.Id, Level = hero.Level, Exp = hero.Exp };
    }

    ResponseHeroRankUpT RankUp(long id)
    {
        var hero = Find(id)!;
        hero.Rank = Math.Min(hero.Rank + 1, HeroGrowth.MaxRank);
        return new() { HeroId = id, Level = hero.Level, Exp = hero.Exp, Rank = hero.Rank };
    }

    byte[] Improve(RequestUpgradeGearT wanted)
    {
        heroes.SelectMany(HeroSteps.GearOf).First(gear => gear?.Id == wanted.GearId)!.Level++;
        return [];
    }

    byte[] Improve(long mod)
    {
        foreach (var skill in heroes.SelectMany(HeroSteps.SkillsOf))
            if (skill?.ModList.Find(known => known.Id == mod) is { } found) found.Level++;
        return [];
    }

    byte[] Equip(RequestEquipSkillT wanted)
    {
        HeroSteps.SkillsOf(Find(wanted.HeroId)!).First(skill => skill?.Id == wanted.SkillId)!.ModId = wanted.ModId;
        return [];
    }
}

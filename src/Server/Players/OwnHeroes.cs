using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The heroes of a player, with all that they have learnt.</summary>
sealed class OwnHeroes(Turn turn)
{
    public int Count => (int)(turn.Database.Number($"SELECT count(*) FROM hero WHERE player = {turn.Player}") ?? 0);

    public bool Has(long hero) =>
        turn.Database.Number($"SELECT 1 FROM hero WHERE player = {turn.Player} AND hero = {hero}") is not null;

    /// <summary>A new hero knows the first way to use each skill.</summary>
    /// <returns>False for one who is there already.</returns>
    public bool Add(long hero, int rank)
    {
        if (turn.Database.Run($"INSERT OR IGNORE INTO hero (player, hero, rank) VALUES ({turn.Player}, {hero}, {rank})") == 0) return false;
        foreach (long skill in SkillsOf(turn.Tables.GetHeroMaster(hero)!))
        {
            long first = turn.Tables.Of<HeroSkillMaster>().Group(skill).First().Id;
            turn.Database.Run($"INSERT INTO hero_mod (player, mod, level) VALUES ({turn.Player}, {first}, 1)");
            turn.Database.Run($"INSERT INTO hero_skill (player, skill_group, mod) VALUES ({turn.Player}, {skill}, {first})");
        }
        return true;
    }

    /// <summary>Null for a hero whom the player hasn't.</summary>
    public UserHeroSummaryT? Find(long hero) =>
        turn.Database.First($"SELECT hero, exp, rank FROM hero WHERE player = {turn.Player} AND hero = {hero}", Summary);

    public List<UserHeroSummaryT> All() =>
        turn.Database.All($"SELECT hero, exp, rank FROM hero WHERE player = {turn.Player} ORDER BY hero", Summary);

    UserHeroSummaryT Summary(Microsoft.Data.Sqlite.SqliteDataReader row)
    {
        var (hero, exp) = (row.GetInt64(0), row.GetInt64(1));
        return new() { Id = hero, Exp = exp, Rank = row.GetInt64(2), Level = LevelAt(hero, exp) };
    }

    /// <summary>Experience ends with the last level that heroes of a rank can reach.</summary>
    public void Gain(long hero, long experience)
    {
        if (Find(hero) is not { } owned || experience <= 0) return;
        long exp = Math.Min(owned.Exp + experience, MostExperience(hero, owned.Rank));
        if (exp > owned.Exp) turn.Database.Run($"UPDATE hero SET exp = {exp} WHERE player = {turn.Player} AND hero = {hero}");
    }

    int LevelAt(long hero, long exp) => LevelsOf(hero).Last(level => level.NeedExp <= exp).Level;

    public long MostExperience(long hero, long rank)
    {
        int most = turn.Tables.Of<HeroRankCostMaster>().Group(turn.Tables.GetHeroMaster(hero)!.HeroRankCostId).First(row => row.Rank == rank).HeroMaxLevel;
        return LevelsOf(hero).First(level => level.Level == most).NeedExp;
    }

    IEnumerable<HeroLevelMaster> LevelsOf(long hero) => turn.Tables.Of<HeroLevelMaster>().Group(turn.Tables.GetHeroMaster(hero)!.HeroLevelId);

    /// <summary>Heroes with their skills and gear.</summary>
    public List<UserHeroT> InFull(IEnumerable<UserHeroSummaryT> heroes)
    {
        var mods = Levels($"SELECT mod, level FROM hero_mod WHERE player = {turn.Player}");
        var used = Levels($"SELECT skill_group, mod FROM hero_skill WHERE player = {turn.Player}");
        var gear = Levels($"SELECT gear, level FROM hero_gear WHERE player = {turn.Player}");
        return [.. heroes.Select(InFull)];

        UserHeroT InFull(UserHeroSummaryT owned)
        {
            var hero = turn.Tables.GetHeroMaster(owned.Id)!;
            var skills = SkillsOf(hero).Select(Skill).ToArray();
            return new()
            {
                Id = owned.Id, Level = owned.Level, Exp = owned.Exp, Rank = owned.Rank,
                Skill1 = skills[0], Skill2 = skills[1], Skill3 = skills[2], Skill4 = skills[3],
                Weapon = Piece(hero.Gear1Id), Head = Piece(hero.Gear2Id), Body = Piece(hero.Gear3Id), Legs = Piece(hero.Gear4Id),
            };
        }

        HeroSkillT Skill(long skill)
        {
            long mod = used[skill];
            var ways = turn.Tables.Of<HeroSkillMaster>().Group(skill).Select(way => new SkillModT { Id = way.Id, Level = (int)mods.GetValueOrDefault(way.Id) }).ToList();
            return new()
            {
                Id = skill, IsUnlock = true, ModId = mod, Level = (int)mods[mod], ModList = ways,
                UnlockMods = [.. ways.Where(way => way.Level > 0).Select(way => way.Id)],
            };
        }

        HeroGearT Piece(long? id) => new() { Id = id!.Value, Level = (int)gear.GetValueOrDefault(id.Value) };
    }

    Dictionary<long, long> Levels(FormattableString sql) =>
        turn.Database.All(sql, row => (row.GetInt64(0), row.GetInt64(1))).ToDictionary();

    static IEnumerable<long> SkillsOf(HeroMaster hero) =>
        [hero.SkillGroup1Id!.Value, hero.SkillGroup2Id!.Value, hero.SkillGroup3Id!.Value, hero.SkillGroup4Id!.Value];
}

using Microsoft.Data.Sqlite;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The heroes of a player, with all that they have learnt.</summary>
sealed class OwnHeroes(Turn turn)
{
    public int Count => (int)turn.Database.Number($"SELECT count(*) FROM hero WHERE player = {turn.Player}")!;

    public bool Has(long hero) => Find(hero) is not null;

    /// <summary>Null for a hero whom the player hasn't.</summary>
    public UserHeroSummaryT? Find(long hero) =>
        turn.Database.First($"SELECT hero, exp, rank FROM hero WHERE player = {turn.Player} AND hero = {hero}", Summary);

    public List<UserHeroSummaryT> All() =>
        turn.Database.All($"SELECT hero, exp, rank FROM hero WHERE player = {turn.Player} ORDER BY hero", Summary);

    UserHeroSummaryT Summary(SqliteDataReader row)
    {
        var (hero, exp) = (row.GetInt64(0), row.GetInt64(1));
        return new() { Id = hero, Exp = exp, Rank = row.GetInt64(2), Level = Growth(hero).LevelAt(exp) };
    }

    HeroGrowth Growth(long hero) => new(turn.Tables, turn.Tables.GetHeroMaster(hero)!);

    /// <summary>A new hero knows the first way to use each skill.</summary>
    /// <returns>False for one who is there already.</returns>
    public bool Add(long hero, int rank)
    {
        if (turn.Database.Run($"INSERT OR IGNORE INTO hero (player, hero, rank) VALUES ({turn.Player}, {hero}, {rank})") == 0)
            return false;
        foreach (long skill in SkillsOf(turn.Tables.GetHeroMaster(hero)!))
        {
            long first = turn.Tables.Of<HeroSkillMaster>().Group(skill).First().Id;
            RaiseMod(first);
            UseMod(skill, first);
        }
        return true;
    }

    /// <summary>Experience ends with the last level that heroes of a rank can reach.</summary>
    public void Gain(long hero, long experience)
    {
        if (experience <= 0 || Find(hero) is not { } owned) return;
        long exp = Math.Max(owned.Exp, Math.Min(owned.Exp + experience, Growth(hero).MaxExp((int)owned.Rank)));
        turn.Database.Run($"UPDATE hero SET exp = {exp} WHERE player = {turn.Player} AND hero = {hero}");
    }

    public void RaiseRank(long hero) =>
        turn.Database.Run($"UPDATE hero SET rank = rank + 1 WHERE player = {turn.Player} AND hero = {hero}");

    /// <summary>0 for a way to use a skill that isn't learnt.</summary>
    public int ModLevel(long mod) =>
        (int)(turn.Database.Number($"SELECT level FROM hero_mod WHERE player = {turn.Player} AND mod = {mod}") ?? 0);

    public void RaiseMod(long mod) =>
        turn.Database.Run($"""
            INSERT INTO hero_mod (player, mod, level) VALUES ({turn.Player}, {mod}, 1)
            ON CONFLICT DO UPDATE SET level = level + 1
            """);

    public void UseMod(long skill, long mod) =>
        turn.Database.Run(
            $"INSERT OR REPLACE INTO hero_skill (player, skill_group, mod) VALUES ({turn.Player}, {skill}, {mod})");

    public int GearLevel(long gear) =>
        (int)(turn.Database.Number($"SELECT level FROM hero_gear WHERE player = {turn.Player} AND gear = {gear}") ?? 0);

    public void RaiseGear(long gear) =>
        turn.Database.Run($"""
            INSERT INTO hero_gear (player, gear, level) VALUES ({turn.Player}, {gear}, 1)
            ON CONFLICT DO UPDATE SET level = level + 1
            """);

    /// <summary>Heroes with their skills and gear.</summary>
    public List<UserHeroT> InFull(IEnumerable<UserHeroSummaryT> heroes)
    {
        var mods = Numbers($"SELECT mod, level FROM hero_mod WHERE player = {turn.Player}");
        var used = Numbers($"SELECT skill_group, mod FROM hero_skill WHERE player = {turn.Player}");
        var gear = Numbers($"SELECT gear, level FROM hero_gear WHERE player = {turn.Player}");
        return [.. heroes.Select(InFull)];

        UserHeroT InFull(UserHeroSummaryT owned)
        {
            var hero = turn.Tables.GetHeroMaster(owned.Id)!;
            HeroSkillT[] skills = [.. SkillsOf(hero).Select(Skill)];
            HeroGearT[] pieces = [.. GearOf(hero).Select(Piece)];
            return new()
            {
                Id = owned.Id,
                Level = owned.Level,
                Exp = owned.Exp,
                Rank = owned.Rank,
                Skill1 = skills[0],
                Skill2 = skills[1],
                Skill3 = skills[2],
                Skill4 = skills[3],
                Weapon = pieces[0],
                Head = pieces[1],
                Body = pieces[2],
                Legs = pieces[3],
            };
        }

        HeroGearT Piece(long piece) => new() { Id = piece, Level = (int)gear.GetValueOrDefault(piece) };

        SkillModT Way(HeroSkillMaster way) => new() { Id = way.Id, Level = (int)mods.GetValueOrDefault(way.Id) };

        HeroSkillT Skill(long skill)
        {
            long mod = used[skill];
            List<SkillModT> all = [.. turn.Tables.Of<HeroSkillMaster>().Group(skill).Select(Way)];
            List<long> known = [.. all.Where(way => way.Level > 0).Select(way => way.Id)];
            return new() { Id = skill, IsUnlock = true, ModId = mod, Level = (int)mods[mod], ModList = all, UnlockMods = known };
        }
    }

    Dictionary<long, long> Numbers(FormattableString sql) =>
        turn.Database.All(sql, row => (row.GetInt64(0), row.GetInt64(1))).ToDictionary();

    public static long[] SkillsOf(HeroMaster hero) =>
        [hero.SkillGroup1Id!.Value, hero.SkillGroup2Id!.Value, hero.SkillGroup3Id!.Value, hero.SkillGroup4Id!.Value];

    /// <summary>Weapon, head, body and legs.</summary>
    public static long[] GearOf(HeroMaster hero) =>
        [hero.Gear1Id!.Value, hero.Gear2Id!.Value, hero.Gear3Id!.Value, hero.Gear4Id!.Value];
}

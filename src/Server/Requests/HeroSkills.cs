using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>
/// What heroes learn and wear. Each skill can be used in several ways, which are learnt and improved one by one.
/// </summary>
static class HeroSkills
{
    public static void Unlock(Turn turn, RequestUnlockSkillT asked)
    {
        var hero = Owner(turn, asked.SkillId);
        var mod = Find(turn, asked.SkillId, asked.ModId);
        if (turn.Heroes.ModLevel(mod.Id) > 0) Turn.Refuse(SKILL_ALREADY_UNLOCKED);
        Raise(turn, hero, mod, HeroCosts.NextModLevel(turn.Tables, mod, 0));
    }

    public static void Upgrade(Turn turn, RequestUpgradeSkillT asked)
    {
        RequireOneLevel(asked.Level);
        int level = turn.Heroes.ModLevel(asked.ModId);
        if (level == 0) Turn.Refuse(SKILL_NOT_UNLOCKED_YET);
        var mod = turn.Tables.Of<HeroSkillMaster>().Find(asked.ModId)!;
        Raise(turn, Owner(turn, mod.GroupId), mod, HeroCosts.NextModLevel(turn.Tables, mod, level));
    }

    static void Raise(Turn turn, UserHeroSummaryT hero, HeroSkillMaster mod, Cost? cost)
    {
        turn.Purse.Pay(cost ?? throw new Refusal(UNKNOWN_SKILL_LEVEL), hero.Level);
        turn.Heroes.RaiseMod(mod.Id);
        turn.Counters.Raise(Metric.SkillLevels);
    }

    public static void Equip(Turn turn, RequestEquipSkillT asked)
    {
        if (Owner(turn, asked.SkillId).Id != asked.HeroId) Turn.Refuse(UNKNOWN_SKILL_MOD);
        if (turn.Heroes.ModLevel(Find(turn, asked.SkillId, asked.ModId).Id) == 0) Turn.Refuse(SKILL_NOT_UNLOCKED_YET);
        turn.Heroes.UseMod(asked.SkillId, asked.ModId);
    }

    static HeroSkillMaster Find(Turn turn, long skill, long mod) =>
        turn.Tables.Of<HeroSkillMaster>().Find(mod) is { } found && found.GroupId == skill
            ? found
            : throw new Refusal(UNKNOWN_SKILL_MOD);

    static UserHeroSummaryT Owner(Turn turn, long skill)
    {
        var hero = turn.Tables.Of<HeroMaster>().FirstOrDefault(hero => OwnHeroes.SkillsOf(hero).Contains(skill))
            ?? throw new Refusal(UNKNOWN_SKILL_MOD);
        return turn.Heroes.Find(hero.Id) ?? throw new Refusal(HERO_NOT_ACQUIRED_YET);
    }

    public static void UpgradeGear(Turn turn, RequestUpgradeGearT asked)
    {
        RequireOneLevel(asked.Level);
        var master = turn.Tables.Of<HeroMaster>().FirstOrDefault(hero => OwnHeroes.GearOf(hero).Contains(asked.GearId));
        if (master is null || turn.Heroes.Find(master.Id) is not { } hero) throw new Refusal(UNKNOWN_GEAR);
        var cost = HeroCosts.NextGearLevel(turn.Tables, asked.GearId, turn.Heroes.GearLevel(asked.GearId));
        turn.Purse.Pay(cost ?? throw new Refusal(UNKNOWN_GEAR_LEVEL), hero.Level);
        turn.Heroes.RaiseGear(asked.GearId);
        turn.Counters.Raise(Metric.GearLevels);
    }

    static void RequireOneLevel(int levels)
    {
        if (levels != 1) Turn.Refuse(INVALID_INPUT);
    }
}

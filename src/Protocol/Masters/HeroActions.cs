using net.tamrel.vorsk.schema.hero;

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>
/// What a hero as a player has raised it brings into a battle: the actions of its skills and gear, each with its level.
/// </summary>
public static class HeroActions
{
    /// <summary>The ways in which the four skills are used. Without one there is nothing in that place.</summary>
    public static List<(uint ActionId, uint Level)> GetSkillActions(this MasterTables tables, UserHeroT hero) =>
        Gather([hero.Skill1, hero.Skill2, hero.Skill3, hero.Skill4], tables.GetActionInfoFromHeroSkill);

    public static List<(uint ActionId, uint Level)> GetGearActions(this MasterTables tables, UserHeroT hero)
    {
        var owner = tables.GetHeroMaster(hero.Id);
        return owner is null
            ? []
            : Gather([hero.Head, hero.Body, hero.Weapon, hero.Legs], gear => GetActionInfoFromGear(owner, gear));
    }

    /// <summary>(0, 0) for a skill without an action.</summary>
    public static (uint ActionId, uint Level) GetActionInfoFromHeroSkill(this MasterTables tables, HeroSkillT skill) =>
        tables.Of<HeroSkillMaster>().Find(skill.ModId)?.ActionId is { } action ? ((uint)action, (uint)skill.Level) : default;

    /// <summary>
    /// Battles count the levels of actions from 1, gear from 0: so a piece's level is one less than its action's, and one that
    /// was never improved gives nothing.
    /// </summary>
    /// <returns>(0, 0) for a piece that gives nothing or belongs to somebody else.</returns>
    public static (uint ActionId, uint Level) GetActionInfoFromGear(HeroMaster hero, HeroGearT gear) =>
        gear.Level > 0 && GetGearAction(hero, gear.Id) is > 0 and { } action ? ((uint)action, (uint)gear.Level + 1) : default;

    /// <summary>The action that belongs to a piece of the hero's gear; null if he has no such piece.</summary>
    public static long? GetGearAction(HeroMaster hero, long gearId)
    {
        ReadOnlySpan<(long? Id, long? ActionId)> slots =
        [
            (hero.Gear1Id, hero.Gear1ActionId), (hero.Gear2Id, hero.Gear2ActionId),
            (hero.Gear3Id, hero.Gear3ActionId), (hero.Gear4Id, hero.Gear4ActionId),
        ];
        foreach (var slot in slots)
            if (slot.Id == gearId && slot.ActionId != null) return slot.ActionId;
        return null;
    }

    static List<(uint, uint)> Gather<T>(ReadOnlySpan<T?> owned, Func<T, (uint ActionId, uint Level)> actionOf) where T : class
    {
        var actions = new List<(uint, uint)>(owned.Length);
        foreach (var one in owned)
            if (one is not null && actionOf(one) is { ActionId: > 0 } action) actions.Add(action);
        return actions;
    }
}

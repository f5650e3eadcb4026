using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What a hero can improve now. Badges show it.</summary>
public static class HeroSteps
{
    public static IReadOnlyList<HeroSkillT?> SkillsOf(UserHeroT hero) => [hero.Skill1, hero.Skill2, hero.Skill3, hero.Skill4];

    /// <summary>In the order of the places in which pages show them.</summary>
    public static IReadOnlyList<HeroGearT?> GearOf(UserHeroT hero) => [hero.Weapon, hero.Head, hero.Body, hero.Legs];

    public static bool CanImproveAnyGear(UserHeroT hero) => GearOf(hero).Any(gear => CanImprove(hero, gear));
    public static bool CanImproveAnySkill(UserHeroT hero) => SkillsOf(hero).Any(skill => CanImprove(hero, skill));

    public static bool CanImprove(UserHeroT hero, HeroGearT? gear) =>
        gear is not null && CanPay(hero, HeroCosts.NextGearLevel(App.Tables, gear.Id, gear.Level));

    /// <summary>Whether any of a skill's ways can be learned or improved.</summary>
    public static bool CanImprove(UserHeroT hero, HeroSkillT? skill) => skill?.ModList?.Any(mod => CanImprove(hero, mod)) == true;

    public static bool CanImprove(UserHeroT hero, SkillModT? mod) => mod is not null
        && App.Tables.Of<HeroSkillMaster>().Find(mod.Id) is { } master
        && CanPay(hero, HeroCosts.NextModLevel(App.Tables, master, mod.Level));

    /// <param name="cost">Null where there is no further step.</param>
    static bool CanPay(UserHeroT hero, Cost? cost) => cost is not null && App.Player.CanPay(cost, hero.Level);
}

using Tamrel.Vorsk.GameData.Model;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Masters;

/// <summary>The heroes. Their numbers are those of the battles.</summary>
static class HeroTables
{
    public static void Add(MasterDraft draft, IReadOnlyList<HeroRow> heroes, IReadOnlyList<GearRow> gear, BattleSources battles,
        TypeTables types)
    {
        foreach (var hero in heroes)
        {
            int id = hero.Id, type = types.Find<HeroTypeMaster>(hero.Place, hero.Class);
            var fighter = new BattleHero(battles, hero.Place, (uint)id);
            long[] pieces = [.. gear.Select(piece => GearTables.IdOf(id, piece))],
                skills = [.. SkillTables.SkillsOf(id).Select(skill => (long)skill)];
            draft.Add(hero.Place, new HeroMaster
            {
                Id = id,
                Name = $"#hero_name_{id}",
                Type = type,
                Ip = hero.Guild,
                Gender = hero.Gender,
                Alignment = hero.Side,
                ShardId = ItemTables.ShardsOf(id),
                HeroLevelId = LevelTables.SharedGroup,
                HeroLevelGrowthId = LevelTables.SharedGroup,
                HeroRankCostId = LevelTables.SharedGroup,
                HeroRankGrowthId = LevelTables.SharedGroup,
                BaseHp = (int)fighter["hpGrowth"],
                BasePhysicalAttack = (int)fighter["physicalAttackGrowth"],
                BaseDigitalAttack = (int)fighter["magicAttackGrowth"],
                BasePhysicalDefense = (int)fighter["physicalDefenseGrowth"],
                BaseDigitalDefense = (int)fighter["magicDefenseGrowth"],
                AttackSpeed = 1,
                MovementSpeed = (double)fighter.Pace,
                CriticalChance = (double)fighter["criticalChance"],
                CriticalDamageMultiplier = (double)fighter["criticalDamage"],
                Gear1Id = pieces[0],
                Gear1ActionId = pieces[0],
                Gear2Id = pieces[1],
                Gear2ActionId = pieces[1],
                Gear3Id = pieces[2],
                Gear3ActionId = pieces[2],
                Gear4Id = pieces[3],
                Gear4ActionId = pieces[3],
                SkillGroup1Id = skills[0],
                SkillGroup2Id = skills[1],
                SkillGroup3Id = skills[2],
                SkillGroup4Id = skills[3],
                HeroBundleId = id,
                Biography = $"#hero_text_{id}",
                DodgeName = $"#dodge_name_{type}",
                DodgeDescription = $"#dodge_text_{type}",
                PassiveName = $"#skill_name_{id}41",
                PassiveDescription = $"#skill_text_{id}41",
                Selector = 1,
            });
        }
    }
}

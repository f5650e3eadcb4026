using Tamrel.Vorsk.GameData.Model;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Each hero's four pieces of gear, and what their levels cost and give.</summary>
static class GearTables
{
    /// <summary>Also the number of the battle action that the piece gives.</summary>
    public static long IdOf(int hero, GearRow piece) => hero * 100 + piece.Number;

    public static void Add(MasterDraft draft, MasterSources sources, IReadOnlyList<HeroRow> heroes, IReadOnlyList<GearRow> gear,
        BattleSources battles, Goods goods)
    {
        var levels = sources.Read<GearLevelRow>("gear-levels");
        foreach (var hero in heroes)
        {
            var fighter = new BattleHero(battles, hero.Place, (uint)hero.Id);
            foreach (var piece in gear)
            {
                long id = IdOf(hero.Id, piece);
                draft.Add(piece.Place, new HeroGearMaster { Id = id, Name = $"#gear_name_{id}" });
                foreach (var level in levels) draft.Add(level.Place, Level(id, fighter, piece, level, goods));
            }
        }
    }

    static HeroGearGrowthMaster Level(long id, BattleHero fighter, GearRow piece, GearLevelRow row, Goods goods)
    {
        var level = new HeroGearGrowthMaster
        {
            GroupId = id,
            Level = row.Level,
            MinHeroLevel = row.Hero,
            GoldCost = row.Gold,
            PhysicalAttack = Gain("physicAtk"),
            DigitalAttack = Gain("magicAtk"),
            Hp = Gain("hp"),
            PhysicalDefense = Gain("physicDef"),
            DigitalDefense = Gain("magicDef"),
        };
        if (row.Materials > 0)
            (level.Item1Id, level.Item1Num) = (goods.Find(piece.Place, piece.Material + row.Tier), row.Materials);
        if (row.Rare > 0) (level.Item2Id, level.Item2Num) = (goods.Find(piece.Place, piece.Rare), row.Rare);
        return level;

        int? Gain(string member)
        {
            decimal[] byLevel = fighter.Gear(piece.Piece, member);
            return (int)byLevel[Math.Min(row.Level, byLevel.Length - 1)] is > 0 and var gain ? gain : null;
        }
    }
}

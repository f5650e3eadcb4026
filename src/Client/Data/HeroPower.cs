using KelGameLogic;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>How strong the heroes of players are, as the screens tell it and as they come into a battle.</summary>
public sealed class HeroPower(MasterTables tables, MstDataManager data)
{
    /// <summary>What a piece of gear adds; null if its action is none of gear.</summary>
    public GearStats? GetHeroGearData(uint gearActionId, int gearLevel)
    {
        if (data.GetData<ActionData>(gearActionId)?.Setups is [{ Effects: [AugmentStatsEffectData gear, ..] }, ..])
            return gear.GetGearStats(gearLevel);
        Log.Error($"can not find her gear data for action id {gearActionId}");
        return null;
    }

    /// <summary>What all gear of a hero adds. As in battles, a piece that was never improved adds nothing.</summary>
    public GearStats GetTotalGearState(UserHeroT hero) => tables.GetGearActions(hero)
        .Select(gear => GetHeroGearData(gear.ActionId, (int)gear.Level - 1) ?? default)
        .Aggregate(default(GearStats), GearStats.Sum);

    /// <summary>The higher one of both attacks; 0 for a hero without a battle record.</summary>
    public int CalculatePower(UserHeroT hero)
    {
        if (data.GetData<HeroMstData>(tables.GetHeroMstID(hero.Id)) is not { } record) return 0;
        var grown = new GrowthIndices((int)hero.Level - 1, (int)hero.Rank - 1);
        var gear = GetTotalGearState(hero);
        return Math.Max(record.GetPhysicalAttack(grown).ToInt() + gear.PhysicalAttack,
            record.GetMagicAttack(grown).ToInt() + gear.MagicalAttack);
    }

    /// <summary>A hero as battles know it; null for one without a battle record.</summary>
    public HeroData? GenerateHeroData(UserHeroT hero)
    {
        uint id = tables.GetHeroMstID(hero.Id);
        if (id == 0)
        {
            Log.Error($"can not find her mst data for meta id {hero.Id}");
            return null;
        }
        return new()
        {
            HeroID = id,
            HeroLevel = (uint)hero.Level,
            HeroRank = (uint)hero.Rank,
            SkillList = [.. tables.GetSkillActions(hero).Select(skill => new ActionInfoData(skill.ActionId, skill.Level))],
            GearList = [.. tables.GetGearActions(hero).Select(gear => new ActionInfoData(gear.ActionId, gear.Level))],
        };
    }
}

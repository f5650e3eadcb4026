namespace Tamrel.Vorsk.GameData.Model;

/// <summary>A hero who can be owned.</summary>
public sealed record HeroMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";

    /// <summary>A row of HeroTypeMaster: the class.</summary>
    public int Type { get; set; }

    /// <summary>A row of IpMaster: the guild.</summary>
    public int Ip { get; set; }

    public int Gender { get; set; }
    public int Alignment { get; set; }

    /// <summary>The item of the hero's shards.</summary>
    public long? ShardId { get; set; }

    /// <summary>Groups of the tables that tell experience, growth and prices.</summary>
    public long HeroLevelId { get; set; }

    public long HeroLevelGrowthId { get; set; }
    public long HeroRankCostId { get; set; }
    public long HeroRankGrowthId { get; set; }
    public long HeroMasteryCostId { get; set; }
    public long HeroMasteryGrowthId { get; set; }
    public int? BaseHp { get; set; }
    public int? BasePhysicalAttack { get; set; }
    public int? BaseDigitalAttack { get; set; }
    public int? BasePhysicalDefense { get; set; }
    public int? BaseDigitalDefense { get; set; }
    public double? AttackSpeed { get; set; }
    public double? AttackSpeed2 { get; set; }
    public double? MovementSpeed { get; set; }
    public double? CriticalChance { get; set; }
    public double? CriticalDamageMultiplier { get; set; }

    /// <summary>A row of HeroGearMaster and a group of HeroGearGrowthMaster: the weapon.</summary>
    public long? Gear1Id { get; set; }

    /// <summary>The battle action that the piece gives; none at 0 or below.</summary>
    public long? Gear1ActionId { get; set; }

    public long? Gear2Id { get; set; }
    public long? Gear2ActionId { get; set; }
    public long? Gear3Id { get; set; }
    public long? Gear3ActionId { get; set; }
    public long? Gear4Id { get; set; }
    public long? Gear4ActionId { get; set; }

    /// <summary>Groups of HeroSkillMaster: the ways to use each of the four skills.</summary>
    public long? SkillGroup1Id { get; set; }

    public long? SkillGroup2Id { get; set; }
    public long? SkillGroup3Id { get; set; }
    public long? SkillGroup4Id { get; set; }

    /// <summary>The hero's battle record. Other than the id, even where the numbers are equal.</summary>
    public int? HeroBundleId { get; set; }

    public string Biography { get; set; } = "";
    public string DodgeName { get; set; } = "";
    public string DodgeDescription { get; set; } = "";
    public string PassiveName { get; set; } = "";
    public string PassiveDescription { get; set; } = "";
    public int Selector { get; set; }
}

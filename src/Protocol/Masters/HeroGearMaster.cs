namespace Tamrel.Vorsk.GameData.Model;

/// <summary>A piece of gear; each belongs to one hero.</summary>
public sealed record HeroGearMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
}

/// <summary>What a level of a piece costs and gives.</summary>
public sealed record HeroGearGrowthMaster : StepMaster
{
    /// <summary>The piece.</summary>
    public long GroupId { get; set; }

    public int? Level { get; set; }
    public int? MinHeroLevel { get; set; }

    public int? PhysicalAttack { get; set; }
    public int? DigitalAttack { get; set; }
    public double? AttackSpeed { get; set; }
    public double? CriticalChance { get; set; }
    public double? CriticalDamage { get; set; }
    public int? Hp { get; set; }
    public int? PhysicalDefense { get; set; }
    public int? DigitalDefense { get; set; }
    public double? MoveSpeed { get; set; }
    public double? DodgeSpeed { get; set; }
    public double? DodgeDistance { get; set; }
}

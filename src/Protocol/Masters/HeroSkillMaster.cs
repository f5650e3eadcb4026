namespace Tamrel.Vorsk.GameData.Model;

/// <summary>A way to use a skill.</summary>
public sealed record HeroSkillMaster : StepMaster
{
    public long Id { get; set; }

    /// <summary>The skill.</summary>
    public long GroupId { get; set; }

    public string Name { get; set; } = "";
    public string ModName { get; set; } = "";
    public string Description { get; set; } = "";
    public int Type { get; set; }
    public int MinHeroLevel { get; set; }

    /// <summary>A group of HeroSkillGrowthMaster.</summary>
    public long? SkillGrowthId { get; set; }

    /// <summary>The battle action.</summary>
    public int? ActionId { get; set; }
}

/// <summary>What the next level of a way to use a skill costs.</summary>
public sealed record HeroSkillGrowthMaster : StepMaster
{
    public long GroupId { get; set; }
    public int Level { get; set; }
    public int MinHeroLevel { get; set; }
}

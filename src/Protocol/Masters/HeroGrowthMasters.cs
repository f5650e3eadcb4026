namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Experience that a hero needs for a level, all levels before it included.</summary>
public sealed record HeroLevelMaster
{
    public long GroupId { get; set; }
    public int Level { get; set; }
    public long NeedExp { get; set; }
}

/// <summary>What a hero gains with a level, a rank or a mastery.</summary>
public abstract record GrowthMaster
{
    public long GroupId { get; set; }
    public double Hp { get; set; }
    public double PhysicalAttack { get; set; }
    public double DigitalAttack { get; set; }
    public double PhysicalDefense { get; set; }
    public double DigitalDefense { get; set; }
}

public sealed record HeroLevelGrowthMaster : GrowthMaster
{
    public int Level { get; set; }
}

public sealed record HeroRankGrowthMaster : GrowthMaster
{
    public int Rank { get; set; }
}

public sealed record HeroMasteryGrowthMaster : GrowthMaster
{
    public int Mastery { get; set; }
}

/// <summary>What a rank costs, and how far heroes of that rank can rise.</summary>
public sealed record HeroRankCostMaster
{
    public long GroupId { get; set; }
    public int Rank { get; set; }
    public int HeroMaxLevel { get; set; }
    public int GoldCost { get; set; }
    public int ShardCost { get; set; }
}

/// <summary>How many shards a hero of a rank becomes if he is owned already.</summary>
public sealed record HeroRankToShardNumMaster
{
    public int Rank { get; set; }
    public int ShardNum { get; set; }
}

/// <summary>What a mastery costs.</summary>
public sealed record HeroMasteryCostMaster
{
    public long GroupId { get; set; }
    public int Mastery { get; set; }
    public long ItemId { get; set; }
    public int ItemNum { get; set; }
    public int GoldCost { get; set; }
    public int RuneSlotsUnlocked { get; set; }
}

/// <summary>A hero who does well in a mission.</summary>
public sealed record RecommendedHeroMaster
{
    public long GroupId { get; set; }
    public long HeroId { get; set; }
}

/// <summary>What a player needs for a level, all levels before it included.</summary>
public sealed record PlayerLevelMaster
{
    public int Level { get; set; }
    public long NeedExp { get; set; }
    public int MaxEnergy { get; set; }
}
